import { formatNutrient, multiplyObject } from 'calculators';
import type { Nutrients } from 'documents';
import type { Translate } from 'halvora-localization';

export type { Nutrients };

/** Whole from a limit on, and below it with some decimals. */
const formatter = (limit: number, decimals: number) => (value: number) =>
  value >= limit ? Math.round(value) : formatNutrient(value, decimals);

export const formatCalories = (value: number) => Math.round(value);
export const formatMacroNutrient = formatter(10, 1);
export const formatMicroNutrient = formatter(100, 2);

/** What stands behind a number of grams. Some languages have a blank in the text. */
export const getGramUnit = (t: Translate) => t('G').trim();

/** Every figure times the factor. */
export const scaleNutrients = (nutrients: Nutrients, factor: number): Nutrients => multiplyObject(nutrients, factor);
