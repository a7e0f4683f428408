import { DEFAULT_PORTION_ALIAS, DEFAULT_PORTION_WEIGHT, SERVING_PORTION_ALIAS } from '../constants';
import { uniqArray } from './lists';

interface Portion {
  readonly alias: string;
  readonly weight: number;
}

export const hasDefaultPortion = (portions: readonly Portion[]) =>
  portions.some(({ alias, weight }) => alias === DEFAULT_PORTION_ALIAS && weight === DEFAULT_PORTION_WEIGHT);

export const hasServingPortion = (portions: readonly Portion[]) =>
  portions.some(({ alias }) => alias === SERVING_PORTION_ALIAS);

/**
 * Whether all portions have different weights after rounding up to whole grams. The app finds the selected portion by
 * this weight.
 */
export const arePortionsUniq = (portions: readonly Portion[] = []) =>
  uniqArray(portions.map(({ weight }) => Math.ceil(weight))).length === portions.length;
