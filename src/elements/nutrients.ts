import { formatNutrient } from 'calculators';
import type { Nutrients } from 'documents';
import type { Translate } from 'halvora-localization';

export type { Nutrients };

/** Creates a function that rounds values below `limit` to the given number of decimals, and others to integers. */
const formatter = (limit: number, decimals: number) => (value: number) =>
  value >= limit ? Math.round(value) : formatNutrient(value, decimals);

export const formatCalories = (value: number) => Math.round(value);
export const formatMacroNutrient = formatter(10, 1);
export const formatMicroNutrient = formatter(100, 2);

/** Returns the unit that follows a number of grams. Some translations contain a space, which is removed. */
export const getGramUnit = (t: Translate) => t('G').trim();
