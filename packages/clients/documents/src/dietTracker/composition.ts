import {
  type Cuisine,
  type DietPreference,
  type DietType,
  MicroNutrient,
  OtherNutrient,
  type RecipeType,
  Vitamin,
} from 'core';
import type { Text } from '../shape';

/** Returns an object with a 0 for each name, in alphabetical order. */
const zeros = <Name extends string>(names: Readonly<Record<string, Name>>) =>
  Object.fromEntries(
    Object.values(names)
      .sort()
      .map((name) => [name, 0]),
  ) as Record<Name, number>;

export const defaultNutrientsDietTrackerBFF = {
  calories: 0,
  other: zeros(OtherNutrient),
  vitamins: zeros(Vitamin),
  macro: {
    carbs: { value: 0, types: { fiber: 0, sugar: 0 } },
    fats: { value: 0, types: { mono: 0, poly: 0, saturated: 0, trans: 0 } },
    proteins: { value: 0 },
  },
  micro: zeros(MicroNutrient),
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
