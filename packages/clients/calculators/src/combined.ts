import { SERVING_PORTION_ALIAS } from 'core';
import {
  type CombinedAccumulators,
  createAccumulators,
  getCategoriesCombinedWeights,
  getCombinedCookingLevel,
  getProductsCombinedWeights,
  getTypesCombinedWeights,
  prepareDietCombinedData,
  prepareMealCombinedData,
  preparePlanCombinedData,
  prepareRecipeCombinedData,
} from './classification';
import {
  type ChildrenEntities,
  type Composition,
  type Diet,
  entitiesOf,
  type Plan,
  type Recipe,
  type Totals,
} from './elements';
import { multiplyObject, sumNutrients, type TotalNutrients } from './nutrients';

type Part = readonly [nutrients: object | undefined, factor: number];

/** Returns the totals as documents store them: without empty groups. */
function toCombined(totalWeight: number, accumulators: CombinedAccumulators, nutrients: TotalNutrients) {
  const groups = {
    categories: getCategoriesCombinedWeights(accumulators.categories),
    cuisines: getTypesCombinedWeights(accumulators.cuisines),
    dietPreferences: getTypesCombinedWeights(accumulators.dietPreferences),
    recipeTypes: getTypesCombinedWeights(accumulators.recipeTypes),
    dietTypes: getTypesCombinedWeights(accumulators.dietTypes),
    products: getProductsCombinedWeights(accumulators.products),
    cookingLevels: getCombinedCookingLevel(accumulators.cookingLevels),
  };
  const filled = Object.entries(groups).filter(([, { all }]) => (typeof all === 'number' ? all : all.length));
  return { totalWeight, ...(Object.fromEntries(filled) as Partial<typeof groups>), nutrients };
}

/** Calculates the totals of a recipe or meal. The weight of each ingredient is multiplied by `factor`. */
export function calculateCombinedIngredients(element: Composition, kind: 'meal' | 'recipe', factor = 1) {
  const { ingredients, children, id } = element;
  const entities = children?.entities;
  const products = entitiesOf(entities, 'products', ingredients.products);
  const recipes = entitiesOf(entities, 'recipes', ingredients.recipes);
  const parts: Part[] = [];
  let totalWeight = 0;

  for (const { productId, weight } of ingredients.products ?? []) {
    const product = productId && products[productId];
    if (!product) continue;
    parts.push([product.nutrients, (weight * factor) / 100]);
    totalWeight += weight * factor;
  }
  for (const { recipeId, weight } of ingredients.recipes ?? []) {
    const recipe = recipeId && recipes[recipeId];
    if (!recipe || recipe.id === id) continue;
    const { nutrients, totalWeight: whole } = recipe.ingredients.combined ?? {};
    parts.push([nutrients, whole ? (weight * factor) / whole : 0]);
    totalWeight += weight * factor;
  }

  const accumulators = createAccumulators();
  if (kind === 'meal') prepareMealCombinedData(element, accumulators, entities);
  else prepareRecipeCombinedData(element, ingredients.combined?.totalWeight ?? 0, factor, accumulators, entities);
  return toCombined(totalWeight, accumulators, sumNutrients(parts));
}

const sumWeights = (totals: readonly (Totals | undefined)[]) =>
  totals.reduce((sum, part) => sum + (part?.totalWeight ?? 0), 0);
const sumTotals = (totals: readonly (Totals | undefined)[]) => sumNutrients(totals.map((part) => [part?.nutrients, 1]));

/**
 * Calculates the totals of a plan. `mealIds` limits the weight and the nutrients to some meals, for example to those
 * that the user has eaten. It doesn't affect the other totals, such as the categories.
 */
export function calculateCombinedMeals(plan: Plan, mealIds?: readonly string[]) {
  const entities = plan.children?.entities;
  const meals = entitiesOf(entities, 'meals', plan.meals.meals);
  const totals = (plan.meals.meals ?? [])
    .filter(({ mealId }) => !mealIds || mealIds.includes(mealId))
    .map(({ mealId }) => meals[mealId]?.ingredients.combined);
  const accumulators = createAccumulators();
  preparePlanCombinedData(plan, accumulators, entities);
  return toCombined(sumWeights(totals), accumulators, sumTotals(totals));
}

/**
 * Calculates the totals of a diet. The nutrients are divided by the number of days, because the app shows the daily
 * average. `totalWeight` is the sum of all days.
 */
export function calculateCombinedPlans(diet: Diet) {
  const entities = diet.children?.entities;
  const plans = entitiesOf(entities, 'plans', diet.plans.plans);
  const totals = (diet.plans.plans ?? []).map(({ planId }) => plans[planId]?.meals.combined);
  const accumulators = createAccumulators();
  prepareDietCombinedData(diet, accumulators, entities);
  return toCombined(sumWeights(totals), accumulators, multiplyObject(sumTotals(totals), 1 / (totals.length || 1)));
}

/** Calculates the totals of a recipe, which are those of a single serving. */
export const calculateRecipeServing = (recipe: Recipe) =>
  calculateCombinedIngredients(recipe, 'recipe', 1 / Math.max(recipe.servings || 1, 1));

/** Sets the weight of the portion "serving" to `totalWeight`, which is that of one serving. Mutates the recipe. */
export function updateRecipeServingPortion(recipe: Recipe) {
  const portion = recipe.portions?.find(({ alias }) => alias === SERVING_PORTION_ALIAS);
  if (!portion) throw new Error(`Serving portion was not found in recipe ${recipe.id}`);
  portion.weight = recipe.ingredients.combined?.totalWeight ?? 0;
}

export function withoutChildren<T extends object>(element: T): Omit<T, 'children'> {
  const { children, ...own } = element as T & { children?: unknown };
  return own;
}

const KINDS = ['products', 'recipes', 'meals', 'plans'] as const;

/** Copies those children from `source` that `target` lacks, or has only in an older version. Mutates `target`. */
export function combineEntities(target: ChildrenEntities, source?: ChildrenEntities) {
  for (const kind of KINDS) {
    const children = source?.[kind];
    if (!children) continue;
    target[kind] ??= {};
    const known = target[kind] as Record<string, { updatedAt?: number }>;
    for (const [id, child] of Object.entries(children)) {
      const mine = known[id];
      if (!mine || (mine.updatedAt ?? 0) < (child.updatedAt ?? 0)) known[id] = withoutChildren(child);
    }
  }
  return target;
}
