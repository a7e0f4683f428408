import type {
  DietTrackerDiet,
  DietTrackerMeal,
  DietTrackerPlan,
  DietTrackerProduct,
  DietTrackerRecipe,
} from 'documents';

/** The type of the document of each kind of element. */
export interface Elements {
  product: DietTrackerProduct;
  recipe: DietTrackerRecipe;
  meal: DietTrackerMeal;
  plan: DietTrackerPlan;
  diet: DietTrackerDiet;
}

export type IngredientKind = 'product' | 'recipe';

export type Ingredient = { [Kind in IngredientKind]: { kind: Kind; element: Elements[Kind] } }[IngredientKind];
