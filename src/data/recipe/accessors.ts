import { prepareRecipeDietTrackerBFF } from 'documents';
import { dietTrackerQueryRecipesList } from 'queries';
import { createElementAccessors } from '../common/elementAccessors';
import { createElementWrites, createIngredientWrites } from '../common/writes';
import { readRecipe, recipeIngredientRequests, recipeRequests } from './requests';

export const {
  useDocument: useRawRecipe,
  useFork: useForkRecipe,
  selectFork: selectForkRecipe,
  useForkedList: useRecipesList,
  Provider: RecipeProvider,
  StackWrapper: RecipeStackWrapper,
  useElement: useRecipeContext,
} = createElementAccessors({
  kind: 'recipe',
  collection: 'recipes',
  prepare: prepareRecipeDietTrackerBFF,
  buildQuery: dietTrackerQueryRecipesList,
  readFork: readRecipe,
});

export const recipeWrites = createElementWrites('recipes', recipeRequests);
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
