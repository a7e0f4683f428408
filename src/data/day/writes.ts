import { storeReview } from 'halvora-utils';
import { createIngredientWrites, createWriteAccessor } from '../common/writes';
import { attachDayDiet, attachDayPlan, dayIngredientRequests, removeDay, updateDayMealStatus } from './requests';

export const dayIngredientWrites = createIngredientWrites('days', dayIngredientRequests, storeReview);
export const { useUpdate: useDayMealUpdateIngredientsProduct, useRemove: useDayMealRemoveIngredientsProduct } =
  dayIngredientWrites.product;
export const { useUpdate: useDayMealUpdateIngredientsRecipe, useRemove: useDayMealRemoveIngredientsRecipe } =
  dayIngredientWrites.recipe;
export const useDayUpdateMealStatus = createWriteAccessor('days', updateDayMealStatus, storeReview);
export const useDayAttachPlan = createWriteAccessor('days', attachDayPlan);
export const useDayAttachDiet = createWriteAccessor('days', attachDayDiet);
export const useDayRemove = createWriteAccessor('days', removeDay);
