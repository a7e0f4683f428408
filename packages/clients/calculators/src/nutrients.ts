import { copyObject } from 'core';
import { defaultNutrientsDietTrackerBFF } from 'documents';

/** Records of numbers at any depth. */
export interface NumberTree {
  readonly [key: string]: number | NumberTree;
}

/** The nutrients that are summed; others in a document are not. */
const ZERO_NUTRIENTS = defaultNutrientsDietTrackerBFF;
type AllNutrients = typeof ZERO_NUTRIENTS;
type Loose<T> = { readonly [K in keyof T]?: T[K] extends number ? number : Loose<T[K]> };

/** Nutrients as a document holds them, or as a calculation gives them: without what is 0. */
export type Nutrients = Loose<AllNutrients>;

/** What a calculation always gives: the four figures that every screen shows, and the others where there are any. */
export type TotalNutrients = Nutrients & {
  readonly calories: number;
  readonly macro: { readonly [K in keyof AllNutrients['macro']]: Nutrients['macro'] & { readonly value: number } };
};

const isTree = (value: unknown): value is NumberTree => typeof value === 'object' && value !== null;

export const multiplyObject = <T extends object>(tree: T, factor: number): T =>
  Object.fromEntries(
    Object.entries(tree).map(([key, value]) => [key, isTree(value) ? multiplyObject(value, factor) : value * factor]),
  ) as T;

/** Adds b's numbers, each times the factor, to a copy of a; what a lacks is left out. */
function addScaled(a: NumberTree, b: NumberTree | undefined, factor: number): NumberTree {
  if (!b) return a;
  const sum: Record<string, number | NumberTree> = {};
  for (const key in a) {
    const mine = a[key] as number | NumberTree;
    const other = b[key];
    if (isTree(mine)) sum[key] = isTree(other) ? addScaled(mine, other, factor) : mine;
    else sum[key] = typeof other === 'number' && other ? mine + other * factor : mine;
  }
  return sum;
}

/** A copy of a with b added number by number. */
export const summarizeObjects = <T extends object>(a: T, b: object): T =>
  addScaled(copyObject(a) as NumberTree, b as NumberTree, 1) as T;

/** A copy without the zeros, and without the branches that this leaves empty. */
export function clearZeroValues<T extends object>(tree: T): Partial<T> {
  const cleared: Record<string, unknown> = {};
  for (const [key, value] of Object.entries(tree)) {
    const kept = isTree(value) ? clearZeroValues(value) : value;
    if (isTree(kept) ? Object.keys(kept).length : kept) cleared[key] = kept;
  }
  return cleared as Partial<T>;
}

/** Sums nutrients, each times its factor, into the form in which totals are stored. */
export function sumNutrients(parts: Iterable<readonly [nutrients: object | undefined, factor: number]>) {
  let sum: NumberTree = ZERO_NUTRIENTS;
  for (const [nutrients, factor] of parts)
    if (Number.isFinite(factor)) sum = addScaled(sum, nutrients as NumberTree, factor);
  const { calories = 0, macro, ...others } = clearZeroValues(sum as AllNutrients);
  return {
    calories,
    macro: {
      carbs: { value: 0, ...macro?.carbs },
      fats: { value: 0, ...macro?.fats },
      proteins: { value: 0, ...macro?.proteins },
    },
    ...others,
  } as TotalNutrients;
}

/** Keeps a figure to at most so many decimals. */
export const formatNutrient = (value: number, decimals = 2) => Number(value.toFixed(decimals));
