import { memoizeLast } from './memoizeLast';

/**
 * Rounds with `toFixed`, which is more exact: `Math.round(12.35 * 10) / 10` would be 12.4, although 12.35 is stored as
 * a slightly smaller number.
 */
const round = (value: number, decimals: number) => Number(value.toFixed(decimals));

export function preparePercents(value: number, floor = false) {
  const percents = Math.min(Math.max(value, 0), 100) || 0;
  return floor ? Math.floor(percents) : percents;
}

export const percentsDiff = memoizeLast((a: number, b: number) => round(100 * Math.abs(1 - a / b), 2));

interface FloatOptions {
  value: number;
  floats?: number;
  /** Whether to drop the decimals of values above `trimLimit`. */
  trim?: boolean;
  trimLimit?: number;
}

export const prepareFloat = memoizeLast(({ value, floats = 1, trim = false, trimLimit = 10 }: FloatOptions) =>
  (trim && value > trimLimit) || !value || Number.isInteger(value) ? Math.trunc(value) : round(value, floats),
);

export function getHash(text: string) {
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = (Math.imul(31, hash) + text.charCodeAt(i)) | 0;
  return Math.abs(hash);
}
