import { nowSeconds } from 'core';
import {
  calculateCombinedIngredients,
  calculateCombinedMeals,
  calculateCombinedPlans,
  calculateRecipeServing,
  combineEntities,
  updateRecipeServingPortion,
  withoutChildren,
} from './combined';
import {
  type Children,
  type ChildrenEntities,
  type Composition,
  type Diet,
  getMealsChildrenDetails,
  getPlansChildrenDetails,
  type Plan,
  type Recipe,
  withTotals,
} from './elements';

export type ChildKind = keyof ChildrenEntities;

/** An element that can contain others. */
export interface Holder {
  readonly id: string;
  readonly children?: Children;
}

/** Whether an element contains another one, at any depth. */
export const holds = (holder: Holder | undefined, kind: ChildKind, id: string) =>
  !!holder?.children?.entities?.[kind]?.[id];

// The functions below only calculate the totals of the element itself, from the totals of its direct children. The
// children's own totals must be up to date.

function recalculateRecipe(recipe: Recipe): Recipe {
  const changed = {
    ...withTotals(recipe, calculateRecipeServing(recipe)),
    portions: recipe.portions?.map((portion) => ({ ...portion })),
  };
  updateRecipeServingPortion(changed);
  return changed;
}
const recalculateMeal = (meal: Composition) => withTotals(meal, calculateCombinedIngredients(meal, 'meal'));
const recalculatePlan = (plan: Plan): Plan => ({
  ...plan,
  meals: { ...plan.meals, combined: calculateCombinedMeals(plan) },
  children: { ...plan.children, details: getMealsChildrenDetails(plan) },
});
const recalculateDiet = (diet: Diet): Diet => ({
  ...diet,
  plans: { ...diet.plans, combined: calculateCombinedPlans(diet) },
  children: { ...diet.children, details: getPlansChildrenDetails(diet) },
});

const RECALCULATE = {
  recipe: recalculateRecipe,
  meal: recalculateMeal,
  plan: recalculatePlan,
  diet: recalculateDiet,
};
export type HolderKind = keyof typeof RECALCULATE;

export const recalculate = <T extends Holder>(kind: HolderKind, element: T) =>
  (RECALCULATE[kind] as unknown as (element: T) => T)(element);

/**
 * Returns a copy of `holder` that contains the changed `child`, and recalculates the totals of `holder` from those of
 * its direct children. If the child is deeper inside, such as a food in a meal of a plan, the totals of the meal and
 * the plan stay outdated until the backend sends the plan again.
 */
export function withChangedChild<T extends Holder>(
  holder: T,
  holderKind: HolderKind,
  kind: ChildKind,
  child: { id: string; children?: Children },
): T {
  const copies = Object.entries(holder.children?.entities ?? {}).map(([key, records]) => [key, { ...records }]);
  const entities = combineEntities(Object.fromEntries(copies), child.children?.entities) as Record<string, object>;
  entities[kind] = { ...entities[kind], [child.id]: withoutChildren(child) };
  const changed = { ...holder, children: { ...holder.children, entities } };
  return { ...recalculate(holderKind, changed), updatedAt: nowSeconds() };
}
