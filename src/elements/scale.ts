import { multiplyObject } from 'calculators';
import { DEFAULT_PORTION_WEIGHT, PORTIONS_MAX } from 'core';
import type { DietTrackerProduct, DietTrackerRecipe, IngredientPortion, Nutrients, Portion } from 'documents';
import type { Ingredient } from './kinds';
import { getSelectedPortion, type PortionChoice } from './portions';

/**
 * Returns the total weight in grams. Older entries may lack the weight of the portion, which is then 100 g, or the
 * number of portions, which is then 1.
 */
const getWeight = ({ portionWeight = DEFAULT_PORTION_WEIGHT, portionsNumber }: PortionChoice) =>
  portionWeight * (portionsNumber || 1);

/**
 * Adds two amounts. If their portions differ, or their number exceeds `PORTIONS_MAX`, the result is one portion with
 * the total weight.
 */
export function addPortions(held: PortionChoice, added: PortionChoice): PortionChoice {
  const portionsNumber = held.portionsNumber + added.portionsNumber;
  return held.portionWeight === added.portionWeight && portionsNumber <= PORTIONS_MAX
    ? { portionWeight: held.portionWeight, portionsNumber }
    : { portionWeight: getWeight(held) + getWeight(added), portionsNumber: 1 };
}

/** Returns the nutrients in the given amount of a food. They are stored for 100 g, which is also the default. */
export const scaleProduct = (product: DietTrackerProduct, choice?: PortionChoice): Nutrients =>
  choice ? multiplyObject(product.nutrients, getWeight(choice) / DEFAULT_PORTION_WEIGHT) : product.nutrients;

/**
 * Returns the factor that scales a recipe's totals to the given amount. The stored totals, including `totalWeight`, are
 * for one serving.
 */
function getRecipeFactor({ ingredients }: DietTrackerRecipe, choice?: PortionChoice) {
  const { totalWeight } = ingredients.combined;
  if (!choice) return 1;
  return totalWeight ? getWeight(choice) / totalWeight : 0;
}

export const getIngredientNutrients = ({ kind, element }: Ingredient, choice?: PortionChoice): Nutrients =>
  kind === 'product'
    ? scaleProduct(element, choice)
    : multiplyObject(element.ingredients.combined.nutrients, getRecipeFactor(element, choice));

/**
 * Changes the weight of an ingredient, and calculates the number of portions for it. If the food no longer has the
 * ingredient's portion, the food's first portion is used.
 */
function fitPortion(entry: IngredientPortion, weight: number, portions: readonly Portion[] = []): IngredientPortion {
  const portionWeight =
    (getSelectedPortion(portions, entry.portionWeight) ?? portions[0])?.weight || DEFAULT_PORTION_WEIGHT;
  return { ...entry, weight, portionWeight, portionsNumber: weight / portionWeight };
}

/** Returns a copy of the recipe with the ingredients and totals for the given amount, by default for one serving. */
export function scaleRecipe(recipe: DietTrackerRecipe, choice?: PortionChoice): DietTrackerRecipe {
  const factor = getRecipeFactor(recipe, choice);
  const { products, recipes, combined } = recipe.ingredients;
  const { entities } = recipe.children;
  // The weights of ingredients are stored for the whole recipe.
  const fit = (entry: IngredientPortion, child?: { portions: Portion[] }) =>
    fitPortion(entry, (entry.weight * factor) / Math.max(recipe.servings, 1), child?.portions);
  return {
    ...recipe,
    ingredients: {
      products: products.map((entry) => fit(entry, entities.products[entry.productId ?? ''])),
      recipes: recipes.map((entry) => fit(entry, entities.recipes[entry.recipeId ?? ''])),
      combined: {
        ...combined,
        totalWeight: combined.totalWeight * factor,
        nutrients: multiplyObject(combined.nutrients, factor),
      },
    },
  };
}
