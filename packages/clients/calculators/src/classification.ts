import { getOwn, Level, percentsDiff } from 'core';
import {
  type ChildrenEntities,
  type Composition,
  type Diet,
  entitiesOf,
  type Plan,
  type Product,
  type Recipe,
} from './elements';

const GROUPS = ['cuisines', 'dietPreferences', 'recipeTypes', 'dietTypes'] as const;

type Weights = Record<string, number>;

/**
 * Collects what an element and its children contain: the weight in grams for each product, category, cuisine and so on,
 * and the number of recipes for each cooking level.
 */
export interface CombinedAccumulators extends Record<(typeof GROUPS)[number] | 'categories' | 'products', Weights> {
  readonly cookingLevels: Record<Level, number>;
}

export const createAccumulators = (): CombinedAccumulators => ({
  categories: {},
  products: {},
  cuisines: {},
  dietPreferences: {},
  recipeTypes: {},
  dietTypes: {},
  cookingLevels: { easy: 0, medium: 0, hard: 0 },
});

const grow = (weights: Weights, id: string, weight: number) => {
  weights[id] = (getOwn(weights, id) ?? 0) + weight;
};

export function prepareProductCombinedData(
  product: Product,
  weight: number,
  { categories, products }: Pick<CombinedAccumulators, 'categories' | 'products'>,
) {
  for (const id of product.categoryIds ?? []) grow(categories, id, weight);
  grow(products, product.id, weight);
}

/** `visiting` ends the recursion if a recipe contains itself. */
export function prepareRecipeCombinedData(
  recipe: Recipe,
  weight: number,
  factor: number,
  accumulators: CombinedAccumulators,
  entities?: ChildrenEntities,
  visiting = new Set<string>(),
) {
  if (visiting.has(recipe.id)) return;
  visiting.add(recipe.id);
  for (const group of GROUPS) for (const id of recipe[group] ?? []) grow(accumulators[group], id, weight);
  if (recipe.cookingLevel) accumulators.cookingLevels[recipe.cookingLevel] += 1;
  prepareElementCombinedData(recipe, factor, accumulators, entities, visiting);
  visiting.delete(recipe.id);
}

export function prepareElementCombinedData(
  { ingredients }: Composition,
  factor: number,
  accumulators: CombinedAccumulators,
  entities?: ChildrenEntities,
  visiting?: Set<string>,
) {
  const products = entitiesOf(entities, 'products', ingredients.products);
  for (const { productId, weight } of ingredients.products ?? []) {
    const product = productId && products[productId];
    if (product) prepareProductCombinedData(product, weight * factor, accumulators);
  }
  const recipes = entitiesOf(entities, 'recipes', ingredients.recipes);
  for (const { recipeId, weight } of ingredients.recipes ?? []) {
    const recipe = recipeId && recipes[recipeId];
    if (!recipe) continue;
    const scaled = weight * factor;
    const whole = recipe.ingredients.combined?.totalWeight;
    prepareRecipeCombinedData(recipe, scaled, whole ? (scaled / whole) * factor : 0, accumulators, entities, visiting);
  }
}

export const prepareMealCombinedData = (
  meal: Composition,
  accumulators: CombinedAccumulators,
  entities?: ChildrenEntities,
) => prepareElementCombinedData(meal, 1, accumulators, entities);

export function preparePlanCombinedData(plan: Plan, accumulators: CombinedAccumulators, entities?: ChildrenEntities) {
  const meals = entitiesOf(entities, 'meals', plan.meals.meals);
  for (const { mealId } of plan.meals.meals ?? []) {
    const meal = meals[mealId];
    if (meal) prepareMealCombinedData(meal, accumulators, entities);
  }
}

export function prepareDietCombinedData(diet: Diet, accumulators: CombinedAccumulators, entities?: ChildrenEntities) {
  const plans = entitiesOf(entities, 'plans', diet.plans.plans);
  for (const { planId } of diet.plans.plans ?? []) {
    const plan = plans[planId];
    if (plan) preparePlanCombinedData(plan, accumulators, entities);
  }
}

const TIER_GAP = 50;
const LIGHT_WEIGHT = 5;

/**
 * Sorts ids by weight, the heaviest first, and divides them into tiers. An id starts the next tier if the heaviest one
 * in the current tier weighs over `TIER_GAP` percent more. Ids that weigh less than `LIGHT_WEIGHT` always go to the
 * tier `lightest`, if given.
 */
function getTiers<T extends string>(entries: readonly [string, number][], tiers: readonly T[], lightest?: T) {
  const groups = { all: [], ...Object.fromEntries(tiers.map((tier) => [tier, []])) } as Record<T | 'all', string[]>;
  let current = 0;
  let leader: number | undefined;
  for (const [id, weight] of [...entries].sort(([, a], [, b]) => b - a)) {
    leader ??= weight;
    if (current < tiers.length - 1 && percentsDiff(leader, weight) > TIER_GAP) {
      current += 1;
      leader = weight;
    }
    groups.all.push(id);
    groups[lightest && weight < LIGHT_WEIGHT ? lightest : (tiers[current] as T)].push(id);
  }
  return groups;
}

const WEIGHT_TIERS = ['primary', 'secondary', 'tertiary'] as const;

export const getCategoriesCombinedWeights = (weights: Weights) =>
  getTiers(Object.entries(weights), WEIGHT_TIERS, 'tertiary');

export const getTypesCombinedWeights = (weights: Weights) =>
  getTiers(Object.entries(weights), ['major', 'minor'] as const);

const GRADATIONS = [20, 50, 100, 150, 200, 300, 400, 500, 700, 1000] as const;
type Gradation = `w_${(typeof GRADATIONS)[number]}`;

export function getProductsCombinedWeights(weights: Weights) {
  const entries = Object.entries(weights);
  const tiers = getTiers(
    entries.filter(([, weight]) => weight > 0),
    WEIGHT_TIERS,
    'tertiary',
  );
  const gradations = Object.fromEntries(GRADATIONS.map((grams) => [`w_${grams}`, []])) as unknown as Record<
    Gradation,
    string[]
  >;
  for (const id of tiers.all) {
    let nearest: number = GRADATIONS[0];
    let least = Number.POSITIVE_INFINITY;
    for (const grams of GRADATIONS) {
      const distance = percentsDiff(grams, weights[id] as number);
      if (distance >= least) continue;
      nearest = grams;
      least = distance;
    }
    gradations[`w_${nearest}` as Gradation].push(id);
  }
  const weightless = entries.filter(([, weight]) => !(weight > 0)).map(([id]) => id);
  return { ...tiers, all: [...tiers.all, ...weightless], ...gradations };
}

const LEVEL_PERCENTS: Record<Level, number> = { easy: 0, medium: 50, hard: 100 };

export const getCookingLevelPercentage = (level?: Level) => (level && LEVEL_PERCENTS[level]) ?? 0;

export const getCookingLevelFromPercents = (percents: number): Level =>
  percents < 33 ? Level.easy : percents < 66 ? Level.medium : Level.hard;

export function getCombinedCookingLevel(counts: Readonly<Record<Level, number>>) {
  const { easy, medium, hard } = counts;
  const all = easy + medium + hard;
  const sum = medium * LEVEL_PERCENTS.medium + hard * LEVEL_PERCENTS.hard;
  return { all, easy, medium, hard, averagePercent: all && Math.floor(sum / all) };
}
