import type { DietTrackerProduct, DietTrackerRecipe, IngredientPortion } from 'documents';
import type { Ingredient } from './kinds';

export type PortionedIngredient = Ingredient & { readonly portion: IngredientPortion };

export interface Ingredients {
  readonly products: readonly IngredientPortion[];
  readonly recipes: readonly IngredientPortion[];
}

interface Entities {
  readonly products?: Readonly<Record<string, unknown>>;
  readonly recipes?: Readonly<Record<string, unknown>>;
}

export const findPortion = ({ kind, element }: Ingredient, { products, recipes }: Ingredients) =>
  kind === 'product'
    ? products.find(({ productId }) => productId === element.id)
    : recipes.find(({ recipeId }) => recipeId === element.id);

/**
 * Returns the ingredients with their documents. Recipes come first, and the heaviest ingredients before lighter ones.
 */
export function getIngredients(entities?: Entities | null, ingredients?: Ingredients): PortionedIngredient[] {
  if (!entities || !ingredients) return [];
  const heaviest = (list: readonly IngredientPortion[]) => [...list].sort((a, b) => b.weight - a.weight);
  return [
    ...heaviest(ingredients.recipes).map((portion) => {
      const element = entities.recipes?.[portion.recipeId ?? ''] as DietTrackerRecipe;
      return { kind: 'recipe' as const, element, portion };
    }),
    ...heaviest(ingredients.products).map((portion) => {
      const element = entities.products?.[portion.productId ?? ''] as DietTrackerProduct;
      return { kind: 'product' as const, element, portion };
    }),
  ].filter(({ element }) => element);
}
