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

export const useDayMealUpdateIngredientsProduct = createWriteAccessor(
  'days',
  updateDayMealIngredientsProduct,
  storeReview,
);
export const useDayMealUpdateIngredientsRecipe = createWriteAccessor(
  'days',
  updateDayMealIngredientsRecipe,
  storeReview,
);
export const useDayMealRemoveIngredientsProduct = createWriteAccessor('days', removeDayMealIngredientsProduct);
export const useDayMealRemoveIngredientsRecipe = createWriteAccessor('days', removeDayMealIngredientsRecipe);
export const useDayUpdateMealStatus = createWriteAccessor('days', updateDayMealStatus, storeReview);
export const useDayAttachPlan = createWriteAccessor('days', attachDayPlan);
export const useDayAttachDiet = createWriteAccessor('days', attachDayDiet);
export const useDayRemove = createWriteAccessor('days', removeDay);
