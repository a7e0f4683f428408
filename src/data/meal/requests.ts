import type { DietTrackerMeal } from 'documents';
import { createElementRequests, createIngredientRequests } from '../common/requests';

export const mealRequests = createElementRequests<'meal', DietTrackerMeal>('meal', 'meals');

export const {
  types: mealRequestTypes,
  create: createMeal,
  lookup: lookupMeals,
  update: updateMeal,
  uploadPicture: uploadMeal,
  removeOne: removeMeal,
  readFork: readMeal,
} = mealRequests;

export const mealIngredientRequests = createIngredientRequests<{ meal: DietTrackerMeal }>(
  mealRequests,
  '/:mealId/ingredients',
);
export const {
  updateProduct: updateMealIngredientsProduct,
  updateRecipe: updateMealIngredientsRecipe,
  removeProduct: removeMealIngredientsProduct,
  removeRecipe: removeMealIngredientsRecipe,
} = mealIngredientRequests;

/** The requests that change a meal. The store saves the user's new version, the fork, from their responses. */
export const mealChanges = [updateMeal, uploadMeal, ...Object.values(mealIngredientRequests)];
