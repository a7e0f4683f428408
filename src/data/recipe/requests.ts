import type { DietTrackerRecipe } from 'documents';
import { createElementRequests, createIngredientRequests } from '../common/requests';

export const recipeRequests = createElementRequests<'recipe', DietTrackerRecipe>('recipe', 'recipes');

export const {
  types: recipeRequestTypes,
  create: createRecipe,
  lookup: lookupRecipes,
  update: updateRecipe,
  uploadPicture: uploadRecipe,
  removeOne: removeRecipe,
  readFork: readRecipe,
} = recipeRequests;

export const recipeIngredientRequests = createIngredientRequests<{ recipe: DietTrackerRecipe }>(
  recipeRequests,
  '/:recipeId/ingredients',
);
export const {
  updateProduct: updateRecipeIngredientsProduct,
  updateRecipe: updateRecipeIngredientsRecipe,
  removeProduct: removeRecipeIngredientsProduct,
  removeRecipe: removeRecipeIngredientsRecipe,
} = recipeIngredientRequests;

/** The requests that change a recipe. The store saves the user's new version, the fork, from their responses. */
export const recipeChanges = [updateRecipe, uploadRecipe, ...Object.values(recipeIngredientRequests)];
