import { DEFAULT_PORTION_WEIGHT, PORTIONS_MAX } from 'core';
import type { DietTrackerProduct, DietTrackerRecipe, IngredientPortion, Nutrients, Portion } from 'documents';
import type { Ingredient } from './kinds';
import { scaleNutrients } from './nutrients';
import { getSelectedPortion, type PortionChoice } from './portions';

/** Older entries may lack a figure: 100 g and one portion are meant. */
const getWeight = ({ portionWeight = DEFAULT_PORTION_WEIGHT, portionsNumber }: PortionChoice) =>
  portionWeight * (portionsNumber || 1);

/** All together: as many portions more, or one of the total weight where the portions differ. */
export function addPortions(held: PortionChoice, added: PortionChoice): PortionChoice {
  const portionsNumber = held.portionsNumber + added.portionsNumber;
  return held.portionWeight === added.portionWeight && portionsNumber <= PORTIONS_MAX
    ? { portionWeight: held.portionWeight, portionsNumber }
    : { portionWeight: getWeight(held) + getWeight(added), portionsNumber: 1 };
}

/** A product's nutrients are kept for 100 g. */
export const scaleProduct = (product: DietTrackerProduct, choice?: PortionChoice): Nutrients =>
  choice ? scaleNutrients(product.nutrients, getWeight(choice) / DEFAULT_PORTION_WEIGHT) : product.nutrients;

/** A recipe's totals are kept for one serving. */
function getRecipeFactor({ ingredients }: DietTrackerRecipe, choice?: PortionChoice) {
  const { totalWeight } = ingredients.combined;
  if (!choice) return 1;
  return totalWeight ? getWeight(choice) / totalWeight : 0;
}

export const getIngredientNutrients = ({ kind, element }: Ingredient, choice?: PortionChoice): Nutrients =>
  kind === 'product'
    ? scaleProduct(element, choice)
    : scaleNutrients(element.ingredients.combined.nutrients, getRecipeFactor(element, choice));

/** Says a weight in the portion that it was chosen in, where the child still has that. */
function fitPortion(entry: IngredientPortion, weight: number, portions: readonly Portion[] = []): IngredientPortion {
  const portionWeight =
    (getSelectedPortion(portions, entry.portionWeight) ?? portions[0])?.weight || DEFAULT_PORTION_WEIGHT;
  return { ...entry, weight, portionWeight, portionsNumber: weight / portionWeight };
}

/** The recipe for the chosen amount: what goes into it, and what it then holds. */
export function scaleRecipe(recipe: DietTrackerRecipe, choice?: PortionChoice): DietTrackerRecipe {
  const factor = getRecipeFactor(recipe, choice);
  const { products, recipes, combined } = recipe.ingredients;
  const { entities } = recipe.children;
  // Ingredients are kept for the whole recipe.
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
        nutrients: scaleNutrients(combined.nutrients, factor),
      },
    },
  };
}
