import type {
  DietTrackerCategory,
  DietTrackerDay,
  DietTrackerDiet,
  DietTrackerMeal,
  DietTrackerPlan,
  DietTrackerProduct,
  DietTrackerRecipe,
} from 'documents';
import type { RequestTypeInfo } from 'requests';
import {
  clearHandlers,
  createEntitySlice,
  createTableReducer,
  databaseHandlers,
  dropItem,
  type EntitySlice,
  type Handlers,
  requestHandlers,
} from 'store';
import { dayRequestTypes } from '../data/day/requests';
import { dietRequestTypes } from '../data/diet/requests';
import { mealRequestTypes } from '../data/meal/requests';
import { planRequestTypes } from '../data/plan/requests';
import { productRequestTypes } from '../data/product/requests';
import { recipeRequestTypes } from '../data/recipe/requests';

const THREE_DAYS = 3 * 86_400;

/** Documents as the database has them; what requests change comes back from there. */
const createDocumentReducer = <T extends { id: string }>(
  kind: string,
  requestTypes: readonly RequestTypeInfo[] = [],
  more: Handlers<EntitySlice<T>> = {},
) =>
  createTableReducer<EntitySlice<T>>(
    createEntitySlice<T>(),
    clearHandlers(THREE_DAYS),
    databaseHandlers(kind.toUpperCase()),
    requestHandlers(...requestTypes),
    more,
  );

/** A removed element is gone at once. */
const createElementReducer = <T extends { id: string }>(kind: string, requestTypes: readonly RequestTypeInfo[]) =>
  createDocumentReducer<T>(kind, requestTypes, {
    [`${kind.toUpperCase()}_REMOVE_SUCCESS`]: (state, { result }: { result: Record<string, string> }) =>
      dropItem(state, result[`${kind}Id`] as string),
  });

export const elementReducers = {
  products: createElementReducer<DietTrackerProduct>('product', productRequestTypes),
  recipes: createElementReducer<DietTrackerRecipe>('recipe', recipeRequestTypes),
  meals: createElementReducer<DietTrackerMeal>('meal', mealRequestTypes),
  plans: createElementReducer<DietTrackerPlan>('plan', planRequestTypes),
  diets: createElementReducer<DietTrackerDiet>('diet', dietRequestTypes),
  categories: createDocumentReducer<DietTrackerCategory>('category'),
  days: createDocumentReducer<DietTrackerDay>('day', dayRequestTypes),
};
