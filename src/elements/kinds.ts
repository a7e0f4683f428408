import type {
  DietTrackerDiet,
  DietTrackerMeal,
  DietTrackerPlan,
  DietTrackerProduct,
  DietTrackerRecipe,
} from 'documents';

export interface Elements {
  product: DietTrackerProduct;
  recipe: DietTrackerRecipe;
  meal: DietTrackerMeal;
  plan: DietTrackerPlan;
  diet: DietTrackerDiet;
}

export type IngredientKind = 'product' | 'recipe';

export type Ingredient = { [Kind in IngredientKind]: { kind: Kind; element: Elements[Kind] } }[IngredientKind];
