import type { Cuisine, DietPreference, DietType, RecipeType } from 'core';
import type { Text } from '../shape';

export const defaultNutrientsDietTrackerBFF = {
  calories: 0,
  other: { alcohol: 0, caffeine: 0, cholesterol: 0 },
  vitamins: { a: 0, b1: 0, b12: 0, b2: 0, b3: 0, b4: 0, b5: 0, b6: 0, b7: 0, b9: 0, c: 0, d: 0, e: 0, k: 0 },
  macro: {
    carbs: { value: 0, types: { fiber: 0, sugar: 0 } },
    fats: { value: 0, types: { mono: 0, poly: 0, saturated: 0, trans: 0 } },
    proteins: { value: 0 },
  },
  micro: {
    calcium: 0,
    chloride: 0,
    choline: 0,
    chromium: 0,
    copper: 0,
    fluoride: 0,
    iodine: 0,
    iron: 0,
    magnesium: 0,
    manganese: 0,
    molybdenum: 0,
    phosphorus: 0,
    potassium: 0,
    selenium: 0,
    sodium: 0,
    zinc: 0,
  },
};
/** Calories are in kcal, macronutrients in grams, all others in milligrams. Products have them per 100 g. */
export type Nutrients = typeof defaultNutrientsDietTrackerBFF;

export interface Portion {
  /** "default" (100 g), "serving", "custom", or the alias of a specific portion. */
  alias: string;
  name: Text;
  langs: { name: Text };
  /** In grams. */
  weight: number;
}

export interface IngredientPortion {
  productId?: string;
  recipeId?: string;
  portionWeight: number;
  portionsNumber: number;
  /** In grams: `portionWeight` times `portionsNumber`. */
  weight: number;
}

const none = () => [] as string[];
const weightTiers = () => ({ all: none(), primary: none(), secondary: none(), tertiary: none() });
const typeTiers = <T>() => ({ all: [] as T[], major: [] as T[], minor: [] as T[] });

/**
 * The totals of an element's children. The lists, such as `categories.primary`, begin with the entry that has the
 * highest weight.
 */
export const defaultCombinedDietTrackerBFF = {
  categories: weightTiers(),
  cuisines: typeTiers<Cuisine>(),
  dietPreferences: typeTiers<DietPreference>(),
  totalWeight: 0,
  recipeTypes: typeTiers<RecipeType>(),
  dietTypes: typeTiers<DietType>(),
  products: {
    ...weightTiers(),
    w_20: none(),
    w_50: none(),
    w_100: none(),
    w_150: none(),
    w_200: none(),
    w_300: none(),
    w_400: none(),
    w_500: none(),
    w_700: none(),
    w_1000: none(),
  },
  cookingLevels: { all: 0, easy: 0, medium: 0, hard: 0, averagePercent: 0 },
  nutrients: defaultNutrientsDietTrackerBFF,
};
export type CombinedData = typeof defaultCombinedDietTrackerBFF;

export const defaultIngredientsDietTrackerBFF = {
  products: [] as IngredientPortion[],
  recipes: [] as IngredientPortion[],
  combined: defaultCombinedDietTrackerBFF,
};
