import { createElementWrites, createIngredientWrites } from '../common/writes';
import { createRecipe, recipeIngredientRequests, removeRecipe, updateRecipe, uploadRecipe } from './requests';

export const recipeWrites = createElementWrites('recipes', {
  create: createRecipe,
  update: updateRecipe,
  upload: uploadRecipe,
  remove: removeRecipe,
});
export const {
  useCreate: useRecipeCreate,
  useUpdate: useRecipeUpdate,
  useUpload: useRecipeUpload,
  useRemove: useRecipeRemove,
} = recipeWrites;

export const recipeIngredientWrites = createIngredientWrites('recipes', recipeIngredientRequests);
export const { useUpdate: useRecipeUpdateIngredientsProduct, useRemove: useRecipeRemoveIngredientsProduct } =
  recipeIngredientWrites.product;
export const { useUpdate: useRecipeUpdateIngredientsRecipe, useRemove: useRecipeRemoveIngredientsRecipe } =
  recipeIngredientWrites.recipe;
