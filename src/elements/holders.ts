import { getOwn } from 'core';
import type { DietTrackerDay, DietTrackerProduct } from 'documents';
import type { RouteParams } from 'halvora-navigation';
import type { ElementState } from '../data/common/createElementProvider';
import { useDayContext } from '../data/day/accessors';
import { useDietContext } from '../data/diet/accessors';
import { useMealContext } from '../data/meal/accessors';
import { usePlanContext } from '../data/plan/accessors';
import { useRecipeContext } from '../data/recipe/accessors';
import { type AncestorKind, getIdName } from '../pages/elementPages';
import { getMealFromEntities, getPlanFromEntities, getRecipeFromEntities } from './entities';
import type { Elements } from './kinds';

/** What a stack of screens is about, by its kind. */
export const HOLDERS: Readonly<Record<AncestorKind, () => ElementState<unknown>>> = {
  day: useDayContext,
  diet: useDietContext,
  plan: usePlanContext,
  meal: useMealContext,
  recipe: useRecipeContext,
};

/** A day holds the food outside its plan, too. */
function getDayEntities({ plan, otherMeal }: DietTrackerDay): object {
  const planned = plan.children.entities;
  const others = otherMeal.children.entities;
  return {
    products: { ...others.products, ...planned.products },
    recipes: { ...others.recipes, ...planned.recipes },
    meals: otherMeal.id ? { ...planned.meals, [otherMeal.id]: otherMeal } : planned.meals,
  };
}

const FINDERS = {
  product: (id: string | undefined, entities: object): DietTrackerProduct | undefined =>
    getOwn((entities as { products?: Record<string, DietTrackerProduct> }).products, id),
  recipe: getRecipeFromEntities,
  meal: getMealFromEntities,
  plan: getPlanFromEntities,
};
export type HeldKind = keyof typeof FINDERS;

/** The element that a route names, out of those that its holder has. */
export function findHeld<Kind extends HeldKind>(
  kind: Kind,
  ancestor: AncestorKind,
  params: RouteParams,
  holder: unknown,
): Elements[Kind] | undefined {
  if (!holder) return;
  const entities =
    ancestor === 'day'
      ? getDayEntities(holder as DietTrackerDay)
      : (holder as { children: { entities: object } }).children.entities;
  return FINDERS[kind](params[getIdName({ kind, ancestor })], entities) as Elements[Kind] | undefined;
}
