import type { Composition, Diet, Plan } from 'calculators';
import { App } from 'core';
import {
  prepareDietDietTrackerBFF,
  prepareMealDietTrackerBFF,
  preparePlanDietTrackerBFF,
  prepareProductDietTrackerBFF,
  prepareRecipeDietTrackerBFF,
} from 'documents';
import {
  dietTrackerQueryDietsList,
  dietTrackerQueryMealsList,
  dietTrackerQueryPlansList,
  dietTrackerQueryProductsList,
  dietTrackerQueryRecipesList,
} from 'queries';
import { getProject } from '../projects.js';

export const PROJECT = getProject(App.dietTracker);

/** For each kind of element: its collection, how it is normalized and listed, and which fields its form can change. */
export const KINDS = {
  product: {
    collection: 'products',
    prepare: prepareProductDietTrackerBFF,
    buildQuery: dietTrackerQueryProductsList,
    fields: ['name', 'description', 'nutrients', 'portions'],
  },
  recipe: {
    collection: 'recipes',
    prepare: prepareRecipeDietTrackerBFF,
    buildQuery: dietTrackerQueryRecipesList,
    fields: ['name', 'description', 'note', 'portions', 'servings', 'steps', 'cookingLevel', 'times'],
  },
  meal: {
    collection: 'meals',
    prepare: prepareMealDietTrackerBFF,
    buildQuery: dietTrackerQueryMealsList,
    fields: ['name', 'description', 'types'],
  },
  plan: {
    collection: 'plans',
    prepare: preparePlanDietTrackerBFF,
    buildQuery: dietTrackerQueryPlansList,
    fields: ['name', 'description', 'instructions', 'goal', 'dietType'],
  },
  diet: {
    collection: 'diets',
    prepare: prepareDietDietTrackerBFF,
    buildQuery: dietTrackerQueryDietsList,
    fields: ['name', 'description', 'goal', 'type'],
  },
} as const;
export type ElementKind = keyof typeof KINDS;
export type Documents = { [Kind in ElementKind]: ReturnType<(typeof KINDS)[Kind]['prepare']> };
export type ChildKind = Exclude<ElementKind, 'diet'>;

/** Returns the direct children of an element. */
export function getChildren(kind: ElementKind, element: object): readonly (readonly [kind: ChildKind, id: string])[] {
  if (kind === 'product') return [];
  if (kind === 'plan') return ((element as Plan).meals.meals ?? []).map(({ mealId }) => ['meal', mealId]);
  if (kind === 'diet') return ((element as Diet).plans.plans ?? []).map(({ planId }) => ['plan', planId]);
  const { products = [], recipes = [] } = (element as Composition).ingredients;
  return [
    ...products.map(({ productId }) => ['product', productId as string] as const),
    ...recipes.map(({ recipeId }) => ['recipe', recipeId as string] as const),
  ];
}
