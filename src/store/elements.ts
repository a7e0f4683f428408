import { DAY_S } from 'core';
import type {
  DietTrackerCategory,
  DietTrackerDay,
  DietTrackerDiet,
  DietTrackerMeal,
  DietTrackerPlan,
  DietTrackerProduct,
  DietTrackerRecipe,
} from 'documents';
import type { KnownRequest, RequestTypeInfo } from 'requests';
import {
  clearHandlers,
  createEntitySlice,
  createTableReducer,
  databaseHandlers,
  dropItem,
  type EntitySlice,
  type Handlers,
  onReply,
  requestHandlers,
} from 'store';
import { categoryRequestTypes, removeCategory } from '../data/category/requests';
import { dayRequestTypes } from '../data/day/requests';
import { dietRequestTypes, removeDiet } from '../data/diet/requests';
import { mealRequestTypes, removeMeal } from '../data/meal/requests';
import { planRequestTypes, removePlan } from '../data/plan/requests';
import { productRequestTypes, removeProduct } from '../data/product/requests';
import { recipeRequestTypes, removeRecipe } from '../data/recipe/requests';

/**
 * Creates the reducer for documents. It ignores the elements in responses to changes, because Firestore sends every
 * changed document.
 */
const createDocumentReducer = <T extends { id: string }>(
  kind: string,
  requestTypes: readonly RequestTypeInfo[],
  more: Handlers<EntitySlice<T>> = {},
) =>
  createTableReducer<EntitySlice<T>>(
    createEntitySlice<T>(),
    clearHandlers(3 * DAY_S),
    databaseHandlers(kind.toUpperCase()),
    requestHandlers(...requestTypes),
    more,
  );

/**
 * Creates the reducer for documents that are dropped as soon as the request to remove them succeeds, without waiting
 * for Firestore.
 */
const createElementReducer = <T extends { id: string }>(
  kind: string,
  requestTypes: readonly RequestTypeInfo[],
  remove: KnownRequest<Record<`${string}Id`, string>>,
) =>
  createDocumentReducer(
    kind,
    requestTypes,
    onReply(remove, (state: EntitySlice<T>, reply) => dropItem(state, reply[`${kind}Id`] as string)),
  );

export const elementReducers = {
  products: createElementReducer<DietTrackerProduct>('product', productRequestTypes, removeProduct),
  recipes: createElementReducer<DietTrackerRecipe>('recipe', recipeRequestTypes, removeRecipe),
  meals: createElementReducer<DietTrackerMeal>('meal', mealRequestTypes, removeMeal),
  plans: createElementReducer<DietTrackerPlan>('plan', planRequestTypes, removePlan),
  diets: createElementReducer<DietTrackerDiet>('diet', dietRequestTypes, removeDiet),
  categories: createElementReducer<DietTrackerCategory>('category', categoryRequestTypes, removeCategory),
  days: createDocumentReducer<DietTrackerDay>('day', dayRequestTypes),
};
