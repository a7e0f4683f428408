import { storeReview } from 'halvora-utils';
import { createWriteAccessor } from '../common/writes';
import {
  attachDayDiet,
  attachDayPlan,
  removeDay,
  removeDayMealIngredientsProduct,
  removeDayMealIngredientsRecipe,
  updateDayMealIngredientsProduct,
  updateDayMealIngredientsRecipe,
  updateDayMealStatus,
} from './requests';

const REVIEW_MS = 2000;

/** Whoever has just recorded something may like to rate the app. */
const askForReview = () => void setTimeout(storeReview, REVIEW_MS);

export const useDayMealUpdateIngredientsProduct = createWriteAccessor(
  'days',
  updateDayMealIngredientsProduct,
  askForReview,
);
export const useDayMealUpdateIngredientsRecipe = createWriteAccessor(
  'days',
  updateDayMealIngredientsRecipe,
  askForReview,
);
export const useDayMealRemoveIngredientsProduct = createWriteAccessor('days', removeDayMealIngredientsProduct);
export const useDayMealRemoveIngredientsRecipe = createWriteAccessor('days', removeDayMealIngredientsRecipe);
export const useDayUpdateMealStatus = createWriteAccessor('days', updateDayMealStatus, askForReview);
export const useDayAttachPlan = createWriteAccessor('days', attachDayPlan);
export const useDayAttachDiet = createWriteAccessor('days', attachDayDiet);
export const useDayRemove = createWriteAccessor('days', removeDay);
