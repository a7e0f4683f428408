import { prepareMealDietTrackerBFF } from 'documents';
import { dietTrackerQueryMealsList } from 'queries';
import { createElementAccessors } from '../common/elementAccessors';
import { createElementWrites, createIngredientWrites } from '../common/writes';
import { mealIngredientRequests, mealRequests, readMeal } from './requests';

export const {
  useDocument: useRawMeal,
  useFork: useForkMeal,
  selectFork: selectForkMeal,
  useForkedList: useMealsList,
  Provider: MealProvider,
  StackWrapper: MealStackWrapper,
  useElement: useMealContext,
} = createElementAccessors({
  kind: 'meal',
  collection: 'meals',
  prepare: prepareMealDietTrackerBFF,
  buildQuery: dietTrackerQueryMealsList,
  readFork: readMeal,
});

export const mealWrites = createElementWrites('meals', mealRequests);
export const {
  useCreate: useMealCreate,
  useUpdate: useMealUpdate,
  useUpload: useMealUpload,
  useRemove: useMealRemove,
} = mealWrites;

export const mealIngredientWrites = createIngredientWrites('meals', mealIngredientRequests);
export const { useUpdate: useMealUpdateIngredientsProduct, useRemove: useMealRemoveIngredientsProduct } =
  mealIngredientWrites.product;
export const { useUpdate: useMealUpdateIngredientsRecipe, useRemove: useMealRemoveIngredientsRecipe } =
  mealIngredientWrites.recipe;
