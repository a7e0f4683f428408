import type { DietPreference, DietType, Goal, Level, Meal, RecipeType } from 'core';
import { type TextKey, type Translate, useTranslate } from 'halvora-localization';
import { useMemo } from 'react';

/** The values that the user can choose from, with their texts, in the order in which they are shown. */
export type OptionTexts<Value extends string = string> = Readonly<Partial<Record<Value, TextKey>>>;

export interface Option<Value extends string = string> {
  readonly label: string;
  readonly value: Value;
}

const GOALS: OptionTexts<Goal> = { loseWeight: 'LOSE_WEIGHT', beHealthier: 'BE_HEALTHIER', gainMass: 'GAIN_MASS' };

const DIET_TYPES: OptionTexts<DietType> = {
  classic: 'CLASSIC_DIET',
  cleanEating: 'CLEAN_EATING_DIET',
  detox: 'DETOX_DIET',
  intermittentFasting: 'INTERMITTENT_FASTING_DIET',
  keto: 'KETO_DIET',
  mediterranean: 'MEDITERRANEAN_DIET',
  nordicDiet: 'NORDIC_DIET',
  paleo: 'PALEO_DIET',
  pescatarian: 'PESCATARIAN_DIET',
  sugarDetox: 'SUGAR_DETOX_DIET',
  vegan: 'VEGAN_DIET',
  vegetarian: 'VEGETARIAN_DIET',
};

const COOKING_LEVELS: OptionTexts<Level> = { easy: 'BASIC', medium: 'MEDIUM', hard: 'ADVANCED' };

const DIET_PREFERENCES: OptionTexts<DietPreference> = {
  glutenFree: 'GLUTEN_FREE',
  highFiber: 'HIGH_FIBER',
  highProtein: 'HIGH_PROTEIN',
  ketogenic: 'KETOGENIC',
  lactoseFree: 'LACTOSE_FREE',
  lowCarbs: 'LOW_CARBS',
  lowFat: 'LOW_FAT',
  sugarFree: 'SUGAR_FREE',
};

const PREFERRED_MEALS: OptionTexts<Meal> = {
  breakfast: 'BREAKFAST',
  lunch: 'LUNCH',
  dinner: 'DINNER',
  snack: 'SNACK',
  brunch: 'BRUNCH',
  supper: 'SUPPER',
};

const RECIPE_TYPES: OptionTexts<RecipeType> = {
  appetizers: 'APPETIZERS',
  barbecue: 'BARBECUE',
  beverage: 'BEVERAGE',
  dessert: 'DESSERT',
  salad: 'SALAD',
  smoothie: 'SMOOTHIE',
  soup: 'SOUP',
};

export const OPTIONS = { GOALS, DIET_TYPES, COOKING_LEVELS, DIET_PREFERENCES, PREFERRED_MEALS, RECIPE_TYPES };

export const getOptions = <Value extends string>(texts: OptionTexts<Value>, t: Translate) =>
  (Object.entries(texts) as [Value, TextKey][]).map(([value, text]): Option<Value> => ({ label: t(text), value }));

function useOptions<Value extends string>(texts: OptionTexts<Value>) {
  const { t } = useTranslate();
  return useMemo(() => getOptions(texts, t), [texts, t]);
}

export const useDietTypeOptions = () => useOptions(DIET_TYPES);
export const useCookingLevelOptions = () => useOptions(COOKING_LEVELS);
export const useDietPreferencesOptions = () => useOptions(DIET_PREFERENCES);
export const usePreferredMealsOptions = () => useOptions(PREFERRED_MEALS);
export const useRecipeTypesOptions = () => useOptions(RECIPE_TYPES);
export function useGoalOptions() {
  const options = useOptions(GOALS);
  return useMemo(() => options.map(({ label: name, value }) => ({ name, value })), [options]);
}
