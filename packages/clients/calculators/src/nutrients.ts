import { copyObject } from 'core';
import { defaultNutrientsDietTrackerBFF } from 'documents';

/** An object that contains only numbers, at any depth. */
interface NumberTree {
  readonly [key: string]: number | NumberTree;
}

/** Sums start from this. Nutrients that it doesn't contain are ignored. */
const ZERO_NUTRIENTS = defaultNutrientsDietTrackerBFF;
type AllNutrients = typeof ZERO_NUTRIENTS;
type Loose<T> = { readonly [K in keyof T]?: T[K] extends number ? number : Loose<T[K]> };

/** Nutrients from a document or a calculation. All fields are optional, because calculations omit zeros. */
export type Nutrients = Loose<AllNutrients>;

/**
 * The result of a calculation. Calories and the three macronutrients are always present, other nutrients only if they
 * are not 0.
 */
export type TotalNutrients = Nutrients & {
  readonly calories: number;
  readonly macro: { readonly [K in keyof AllNutrients['macro']]: Nutrients['macro'] & { readonly value: number } };
};

const isTree = (value: unknown): value is NumberTree => typeof value === 'object' && value !== null;

export const multiplyObject = <T extends object>(tree: T, factor: number): T =>
  Object.fromEntries(
    Object.entries(tree).map(([key, value]) => [key, isTree(value) ? multiplyObject(value, factor) : value * factor]),
  ) as T;

/** Returns `a + b * factor` for every number in `a`. Fields that `a` doesn't have are ignored. */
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

/** Returns a copy of `a` to which the numbers of `b` are added. Fields that `a` doesn't have are ignored. */
export const summarizeObjects = <T extends object>(a: T, b: object): T =>
  addScaled(copyObject(a) as NumberTree, b as NumberTree, 1) as T;

/** Returns a copy without zeros, and without the objects that are empty as a result. */
export function clearZeroValues<T extends object>(tree: T): Partial<T> {
  const cleared: Record<string, unknown> = {};
  for (const [key, value] of Object.entries(tree)) {
    const kept = isTree(value) ? clearZeroValues(value) : value;
    if (isTree(kept) ? Object.keys(kept).length : kept) cleared[key] = kept;
  }
  return cleared as Partial<T>;
}

/** Multiplies each part's nutrients by its factor, and adds them up. Omits zeros as described for `TotalNutrients`. */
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

export const formatNutrient = (value: number, decimals = 2) => Number(value.toFixed(decimals));
