import type { Meal } from 'core';
import { type Holder, recalculate } from './childChange';
import { calculateCombinedIngredients, withoutChildren } from './combined';
import {
  type Children,
  type ChildrenEntities,
  type Composition,
  type Diet,
  entitiesOf,
  type Plan,
  type Product,
  type Recipe,
  withTotals,
} from './elements';

// The functions `updateChildren…` and `removeChildren…` mutate the element that they receive, and return it.

type ElementKind = 'meal' | 'recipe';
type ChildKind = 'product' | 'recipe';
type Kinds = (keyof ChildrenEntities)[];

/** Adds a child and its descendants to the `children.entities` of an element. */
function addEntity(
  element: { children?: Children },
  kind: keyof ChildrenEntities,
  child: { id: string; children?: Children },
  descendantKinds: Kinds,
  keepChildren = false,
) {
  element.children ??= {};
  element.children.entities ??= {};
  const entities = element.children.entities as Record<string, Record<string, unknown>>;
  for (const descendantKind of descendantKinds) {
    entities[descendantKind] ??= {};
    for (const entity of Object.values(child.children?.entities?.[descendantKind] ?? {}))
      entities[descendantKind][entity.id] = entity;
  }
  entities[kind] ??= {};
  entities[kind][child.id] = keepChildren ? child : withoutChildren(child);
}

export const updateElementChildrenEntities = (element: Composition, child: Product | Recipe, kind: ChildKind) =>
  addEntity(element, kind === 'product' ? 'products' : 'recipes', child, ['products', 'recipes']);
export const updateMealChildrenEntities = (plan: Plan, meal: Composition, keepChildren = false) =>
  addEntity(plan, 'meals', meal, ['products', 'recipes'], keepChildren);
export const updatePlanChildrenEntities = (diet: Diet, plan: Plan) =>
  addEntity(diet, 'plans', plan, ['products', 'recipes', 'meals']);

function withKinds(target: ChildrenEntities | null | undefined, kinds: Kinds) {
  const entities = target ?? {};
  for (const kind of kinds) entities[kind] ??= {};
  return entities as Required<ChildrenEntities>;
}

// The `refresh…` functions return the descendants that an element has after an edit. They copy them from `source`,
// which may still contain removed ones, to `target` or to a new object.

export function refreshElementChildrenEntities(
  { ingredients }: Composition,
  source?: ChildrenEntities,
  target?: ChildrenEntities | null,
): ChildrenEntities {
  const entities = withKinds(target, ['products', 'recipes']);
  const products = entitiesOf(source, 'products', ingredients.products);
  for (const { productId } of ingredients.products ?? []) {
    const product = productId && products[productId];
    if (product) entities.products[product.id] = product;
  }
  const recipes = entitiesOf(source, 'recipes', ingredients.recipes);
  for (const { recipeId } of ingredients.recipes ?? []) {
    const recipe = recipeId && recipes[recipeId];
    if (!recipe || entities.recipes[recipe.id]) continue; // also ends the recursion if a recipe contains itself
    entities.recipes[recipe.id] = recipe;
    refreshElementChildrenEntities(recipe, source, entities);
  }
  return entities;
}

export function refreshPlanChildrenEntities(
  { meals: { meals: entries } }: Plan,
  source?: ChildrenEntities,
  target?: ChildrenEntities | null,
): ChildrenEntities {
  const entities = withKinds(target, ['products', 'recipes', 'meals']);
  const meals = entitiesOf(source, 'meals', entries);
  for (const { mealId } of entries ?? []) {
    const meal = meals[mealId];
    if (!meal) continue;
    entities.meals[meal.id] = meal;
    refreshElementChildrenEntities(meal, source, entities);
  }
  return entities;
}

export function refreshDietChildrenEntities(
  { plans: { plans: entries } }: Diet,
  source?: ChildrenEntities,
  target?: ChildrenEntities | null,
): ChildrenEntities {
  const entities = withKinds(target, ['products', 'recipes', 'meals', 'plans']);
  const plans = entitiesOf(source, 'plans', entries);
  for (const { planId } of entries ?? []) {
    const plan = plans[planId];
    if (!plan) continue;
    entities.plans[plan.id] = plan;
    refreshPlanChildrenEntities(plan, source, entities);
  }
  return entities;
}

/**
 * Call this after an edit. Removes groups that have become empty from `children.entities`, and updates the totals with
 * `derive`.
 */
function settle<T extends Holder>(element: T, derive: (element: T) => T): T {
  const entities = Object.entries(element.children?.entities ?? {}).filter(
    ([, records]) => Object.keys(records).length,
  );
  const children = { ...element.children, entities: Object.fromEntries(entities) };
  return Object.assign(element, derive({ ...element, children }));
}

const settleIngredients = <T extends Composition>(element: T, kind: ElementKind, factor: number) =>
  settle(element, (changed) => withTotals(changed, calculateCombinedIngredients(changed, kind, factor)));
const settlePlan = <T extends Plan>(plan: T) => settle(plan, (changed) => recalculate('plan', changed));
const settleDiet = <T extends Diet>(diet: T) => settle(diet, (changed) => recalculate('diet', changed));

const ingredientPlace = (kind: ChildKind) =>
  kind === 'product' ? (['products', 'productId'] as const) : (['recipes', 'recipeId'] as const);

/** Adds a product or recipe to a recipe or meal. If it is there already, changes its portion. */
export function updateChildrenIngredient<T extends Composition>(
  element: T,
  child: Product | Recipe,
  portionWeight: number,
  portionsNumber: number,
  childKind: ChildKind,
  elementKind: ElementKind,
  factor = 1,
) {
  const [list, idKey] = ingredientPlace(childKind);
  const portion = { portionWeight, portionsNumber, weight: portionWeight * portionsNumber };
  element.ingredients[list] ??= [];
  const ingredients = element.ingredients[list];
  const known = ingredients.find((ingredient) => ingredient[idKey] === child.id);
  if (known) Object.assign(known, portion);
  else ingredients.push({ ...portion, [idKey]: child.id });
  updateElementChildrenEntities(element, child, childKind);
  return settleIngredients(element, elementKind, factor);
}

export function removeChildrenIngredient<T extends Composition>(
  element: T,
  child: { id: string },
  childKind: ChildKind,
  elementKind: ElementKind,
  factor = 1,
) {
  const [list, idKey] = ingredientPlace(childKind);
  const ingredients = element.ingredients[list] ?? [];
  const index = ingredients.findIndex((ingredient) => ingredient[idKey] === child.id);
  if (index < 0) return element;
  ingredients.splice(index, 1);
  element.children = { entities: refreshElementChildrenEntities(element, element.children?.entities) };
  return settleIngredients(element, elementKind, factor);
}

/** Adds a meal to a plan. If it is there already, changes its type and time. */
export function updateChildrenMeal<T extends Plan>(
  plan: T,
  meal: Composition,
  kind: Meal,
  start: number,
  end: number,
  keepChildren = false,
) {
  plan.meals.meals ??= [];
  const known = plan.meals.meals.find(({ mealId }) => mealId === meal.id);
  if (known) Object.assign(known, { meal: kind, start, end });
  else plan.meals.meals.push({ start, end, mealId: meal.id, meal: kind });
  updateMealChildrenEntities(plan, meal, keepChildren);
  return settlePlan(plan);
}

export function removeChildrenMeal<T extends Plan>(plan: T, meal: { id: string }) {
  const entries = plan.meals.meals ?? [];
  const index = entries.findIndex(({ mealId }) => mealId === meal.id);
  if (index < 0) return plan;
  entries.splice(index, 1);
  plan.children = { entities: refreshPlanChildrenEntities(plan, plan.children?.entities) };
  return settlePlan(plan);
}

const renumber = (diet: Diet, planIds: readonly string[]) => {
  diet.plans.plans = planIds.map((planId, index) => ({ day: index + 1, planId }));
};
const planIdsWithout = (diet: Diet, id: string) => {
  const planIds = (diet.plans.plans ?? []).map(({ planId }) => planId);
  const index = planIds.indexOf(id);
  return index < 0 ? planIds : [...planIds.slice(0, index), ...planIds.slice(index + 1)];
};

/**
 * Adds a plan to a diet at the given day. If the diet contains it already, moves it there. Renumbers the days of all
 * plans, starting with 1.
 */
export function updateChildrenPlan<T extends Diet>(diet: T, plan: Plan, day: number) {
  const planIds = planIdsWithout(diet, plan.id);
  planIds.splice(Math.max(day - 1, 0), 0, plan.id);
  renumber(diet, planIds);
  updatePlanChildrenEntities(diet, plan);
  return settleDiet(diet);
}

export function removeChildrenPlan<T extends Diet>(diet: T, plan: { id: string }) {
  const planIds = planIdsWithout(diet, plan.id);
  if (planIds.length === (diet.plans.plans ?? []).length) return diet;
  renumber(diet, planIds);
  diet.children = { entities: refreshDietChildrenEntities(diet, diet.children?.entities) };
  return settleDiet(diet);
}

/** Whether `recipe` is or contains the recipe with this `id`, and so can't become an ingredient of that recipe. */
export function isCircularRecipeChildren(
  recipe: Recipe,
  id: string,
  entities?: ChildrenEntities,
  seen = new Set<string>(),
): boolean {
  if (recipe.id === id) return true;
  if (seen.has(recipe.id)) return false;
  seen.add(recipe.id);
  const recipes = entitiesOf(entities, 'recipes', recipe.ingredients.recipes);
  return (recipe.ingredients.recipes ?? []).some(({ recipeId }) => {
    const child = recipeId && recipes[recipeId];
    return recipeId === id || (!!child && isCircularRecipeChildren(child, id, entities, seen));
  });
}
