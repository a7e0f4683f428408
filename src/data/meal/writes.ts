import { createElementWrites, createWriteAccessor } from '../common/writes';
import {
  createMeal,
  removeMeal,
  removeMealIngredientsProduct,
  removeMealIngredientsRecipe,
  updateMeal,
  updateMealIngredientsProduct,
  updateMealIngredientsRecipe,
  uploadMeal,
} from './requests';

export const {
  useCreate: useMealCreate,
  useUpdate: useMealUpdate,
  useUpload: useMealUpload,
  useRemove: useMealRemove,
} = createElementWrites('meals', { create: createMeal, update: updateMeal, upload: uploadMeal, remove: removeMeal });

export const useMealUpdateIngredientsProduct = createWriteAccessor('meals', updateMealIngredientsProduct);
export const useMealUpdateIngredientsRecipe = createWriteAccessor('meals', updateMealIngredientsRecipe);
export const useMealRemoveIngredientsProduct = createWriteAccessor('meals', removeMealIngredientsProduct);
export const useMealRemoveIngredientsRecipe = createWriteAccessor('meals', removeMealIngredientsRecipe);
