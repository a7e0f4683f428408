import { getOwn } from 'core';
import type { DietTrackerDay, DietTrackerProduct } from 'documents';
import type { ElementState } from '../data/common/createElementProvider';
import { useDayContext } from '../data/day/accessors';
import { useDietContext } from '../data/diet/accessors';
import { useMealContext } from '../data/meal/accessors';
import { usePlanContext } from '../data/plan/accessors';
import { useRecipeContext } from '../data/recipe/accessors';
import type { AncestorKind } from '../pages/elementPages';
import { getMealFromEntities, getPlanFromEntities, getRecipeFromEntities } from './entities';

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

type Item = { children: { entities: object } };
const getOwnEntities = ({ children }: Item) => children.entities;

/** Where the stack of each kind of element has it, and all that is inside it. */
export const HOLDERS: Readonly<
  Record<AncestorKind, { useElement: () => ElementState<unknown>; getEntities: (item: never) => object }>
> = {
  day: { useElement: useDayContext, getEntities: getDayEntities },
  diet: { useElement: useDietContext, getEntities: getOwnEntities },
  plan: { useElement: usePlanContext, getEntities: getOwnEntities },
  meal: { useElement: useMealContext, getEntities: getOwnEntities },
  recipe: { useElement: useRecipeContext, getEntities: getOwnEntities },
};

/** Finds an element among those of its ancestor. */
export const FINDERS = {
  product: (id: string | undefined, entities?: object): DietTrackerProduct | undefined =>
    getOwn((entities as { products?: Record<string, DietTrackerProduct> } | undefined)?.products, id),
  recipe: getRecipeFromEntities,
  meal: getMealFromEntities,
  plan: getPlanFromEntities,
};
export type HeldKind = keyof typeof FINDERS;
