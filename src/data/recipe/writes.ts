import { createElementWrites, createWriteAccessor } from '../common/writes';
import {
  createRecipe,
  removeRecipe,
  removeRecipeIngredientsProduct,
  removeRecipeIngredientsRecipe,
  updateRecipe,
  updateRecipeIngredientsProduct,
  updateRecipeIngredientsRecipe,
  uploadRecipe,
} from './requests';

export const {
  useCreate: useRecipeCreate,
  useUpdate: useRecipeUpdate,
  useUpload: useRecipeUpload,
  useRemove: useRecipeRemove,
} = createElementWrites('recipes', {
  create: createRecipe,
  update: updateRecipe,
  upload: uploadRecipe,
  remove: removeRecipe,
});

export const useRecipeUpdateIngredientsProduct = createWriteAccessor('recipes', updateRecipeIngredientsProduct);
export const useRecipeUpdateIngredientsRecipe = createWriteAccessor('recipes', updateRecipeIngredientsRecipe);
export const useRecipeRemoveIngredientsProduct = createWriteAccessor('recipes', removeRecipeIngredientsProduct);
export const useRecipeRemoveIngredientsRecipe = createWriteAccessor('recipes', removeRecipeIngredientsRecipe);
