import type { Level } from 'core';
import type { DietPlanEntry, IngredientPortion, PlanMealEntry } from 'documents';
import type { Nutrients } from './nutrients';

// The fields of the diet tracker's documents that the calculations use.

export interface Totals {
  readonly totalWeight?: number;
  readonly nutrients?: Nutrients;
}

export interface Product {
  readonly id: string;
  readonly nutrients?: Nutrients;
  readonly categoryIds?: readonly string[];
  readonly updatedAt?: number;
}

export interface Composition {
  id: string;
  ingredients: { products?: IngredientPortion[]; recipes?: IngredientPortion[]; combined?: Totals };
  children?: Children;
  updatedAt?: number;
}

export interface Recipe extends Composition {
  servings?: number;
  portions?: { alias?: string; weight?: number }[];
  cuisines?: readonly string[];
  dietPreferences?: readonly string[];
  recipeTypes?: readonly string[];
  dietTypes?: readonly string[];
  cookingLevel?: Level;
}

export interface Plan {
  id: string;
  meals: { meals?: PlanMealEntry[]; combined?: Totals };
  children?: Children;
  updatedAt?: number;
}

export interface Diet {
  id: string;
  plans: { plans?: DietPlanEntry[]; combined?: Totals };
  children?: Children;
}

/** All descendants of an element, by kind and id. They have no `children` of their own. */
export interface ChildrenEntities {
  products?: Record<string, Product>;
  recipes?: Record<string, Recipe>;
  meals?: Record<string, Composition>;
  plans?: Record<string, Plan>;
}

export interface Children {
  entities?: ChildrenEntities;
  details?: ChildrenDetails;
}

interface KindDetails {
  length: number;
  ids: string[];
}
export interface ChildrenDetails {
  products?: KindDetails;
  recipes?: KindDetails;
  meals?: KindDetails;
  plans?: KindDetails;
  total?: number;
}

type Kind = keyof ChildrenEntities;

/** Returns the descendants of one kind. Throws if they are missing although the element refers to some of them. */
export function entitiesOf<K extends Kind>(
  entities: ChildrenEntities | undefined,
  kind: K,
  named: readonly unknown[] | undefined,
): NonNullable<ChildrenEntities[K]> {
  const found = entities?.[kind];
  if (found) return found;
  if (named?.length) throw new Error('Entities was not ready');
  return {};
}

const detailsOf = (children: Children | undefined, kind: Kind): KindDetails => {
  const ids = Object.keys(children?.entities?.[kind] ?? {});
  return { length: ids.length, ids };
};

export function getIngredientsChildrenDetails({ children }: Composition) {
  const products = detailsOf(children, 'products');
  const recipes = detailsOf(children, 'recipes');
  return { total: products.length + recipes.length, products, recipes };
}

/**
 * Returns a recipe or meal with the given totals. Also updates `details`, which contains the ids and the number of its
 * children.
 */
export const withTotals = <T extends Composition>(element: T, combined: Totals): T => ({
  ...element,
  ingredients: { ...element.ingredients, combined },
  children: { ...element.children, details: getIngredientsChildrenDetails(element) },
});

export const getMealsChildrenDetails = ({ children }: Plan) => ({
  products: detailsOf(children, 'products'),
  recipes: detailsOf(children, 'recipes'),
  meals: detailsOf(children, 'meals'),
});

export const getPlansChildrenDetails = ({ children }: Diet) => ({
  products: detailsOf(children, 'products'),
  recipes: detailsOf(children, 'recipes'),
  meals: detailsOf(children, 'meals'),
  plans: detailsOf(children, 'plans'),
});
