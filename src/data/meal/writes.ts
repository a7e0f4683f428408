import { createElementWrites, createIngredientWrites } from '../common/writes';
import { createMeal, mealIngredientRequests, removeMeal, updateMeal, uploadMeal } from './requests';

export const mealWrites = createElementWrites('meals', {
  create: createMeal,
  update: updateMeal,
  upload: uploadMeal,
  remove: removeMeal,
});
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
