import { prepareRecipeDietTrackerBFF } from 'documents';
import { dietTrackerQueryRecipesList } from 'queries';
import { createElementAccessors } from '../common/elementAccessors';
import { readRecipe } from './requests';

export const {
  useRaw: useRawRecipe,
  useFork: useForkRecipe,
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
