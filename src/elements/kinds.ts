import type {
  DietTrackerDiet,
  DietTrackerMeal,
  DietTrackerPlan,
  DietTrackerProduct,
  DietTrackerRecipe,
} from 'documents';

/** The document of each kind of element. */
export interface Elements {
  product: DietTrackerProduct;
  recipe: DietTrackerRecipe;
  meal: DietTrackerMeal;
  plan: DietTrackerPlan;
  diet: DietTrackerDiet;
}

/** What meals and recipes are made of. */
export type IngredientKind = 'product' | 'recipe';

/** An ingredient with its kind. */
export type Ingredient = { [Kind in IngredientKind]: { kind: Kind; element: Elements[Kind] } }[IngredientKind];
