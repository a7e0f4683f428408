import {
  ACCURACY_PERCENTS,
  CAL_PER_CARBOHYDRATE,
  CAL_PER_FAT,
  CAL_PER_PROTEIN,
  type Gender,
  type Goal,
  Level,
  Meal,
  MIN_MEAL_CAL,
  MIN_MEAL_CAL_DIFF_ALLOWED,
} from 'core';
import { recommendedMax, recommendedMin } from './calories';

type Macro = 'fats' | 'proteins' | 'carbs';
type MacroValues = Readonly<Record<Macro, number>>;

/** The share of each macronutrient in the daily calories, in percent. */
export const TARGETS: Readonly<Record<Goal, MacroValues>> = Object.freeze({
  gainMass: { fats: 25, proteins: 28, carbs: 47 },
  loseWeight: { fats: 25, proteins: 20, carbs: 55 },
  beHealthier: { fats: 30, proteins: 20, carbs: 50 },
});

/** The share of each meal in the daily calories, in percent. */
export const MEALS_RATIO: Readonly<Record<Meal, number>> = Object.freeze({
  breakfast: 25,
  lunch: 40,
  dinner: 25,
  snack: 10,
  brunch: 0,
  supper: 0,
  other: 0,
});
export const MEALS_RATIO_NO_SNACK: Readonly<Record<Meal, number>> = Object.freeze({
  ...MEALS_RATIO,
  breakfast: 30,
  dinner: 30,
  snack: 0,
});

// How far the calories of meals may be from their target, in percent. So `LOW_PRECISION` is the strictest of these
// limits. Only `PRECISION` is used.
export const LOW_PRECISION = 3;
export const PRECISION = 5;
export const HIGH_PRECISION = 7;
export const LIMIT_PRECISION = 15;
export const PRECISION_TYPES: readonly number[] = [LOW_PRECISION, PRECISION, HIGH_PRECISION];

const KCAL_PER_GRAM: MacroValues = {
  fats: CAL_PER_FAT,
  proteins: CAL_PER_PROTEIN,
  carbs: CAL_PER_CARBOHYDRATE,
};
const mapMacros = (map: (name: Macro) => number): MacroValues => ({
  proteins: map('proteins'),
  carbs: map('carbs'),
  fats: map('fats'),
});

export interface GoalNutrients {
  readonly total: number;
  readonly goal: Goal;
  readonly kcal: MacroValues;
  /** In grams. */
  readonly weight: MacroValues;
  readonly percents: MacroValues;
}

export const percentsOfKcalToValue = (kcal: number, percents: number, name: string) =>
  (percents * kcal) / 100 / (name === 'fats' ? CAL_PER_FAT : CAL_PER_CARBOHYDRATE);

/**
 * Splits daily calories into macronutrients. A goal that isn't in `TARGETS` counts as "be healthier". It can come from
 * another of our apps, because they all store the goal in the same user account.
 */
export function kcalGoalNutrients(total: number, goal: Goal): GoalNutrients {
  const percents = TARGETS[goal] ?? TARGETS.beHealthier;
  const kcal = mapMacros((name) => (percents[name] / 100) * total);
  return { total, goal, kcal, weight: mapMacros((name) => kcal[name] / KCAL_PER_GRAM[name]), percents };
}

/** Converts grams to calories and percentages, and finds the goal with the most similar percentages. */
export function nutrientsRatio(proteins: number, carbs: number, fats: number): GoalNutrients {
  const weight = { proteins, carbs, fats };
  const kcal = mapMacros((name) => weight[name] * KCAL_PER_GRAM[name]);
  const total = kcal.proteins + kcal.carbs + kcal.fats;
  const percents = mapMacros((name) => (total ? Math.trunc((kcal[name] / total) * 100) : 0));
  const distance = (goal: Goal) => {
    const away = mapMacros((name) => Math.abs(TARGETS[goal][name] - percents[name]));
    return away.proteins + away.carbs + away.fats;
  };
  const goals = Object.keys(TARGETS) as Goal[];
  const goal = goals.reduce((best, other) => (distance(other) < distance(best) ? other : best));
  return { total, goal, kcal, weight, percents };
}

interface MealTarget {
  readonly target: number;
  readonly current: number;
  readonly percents: number;
}
export interface MealRatioTarget extends Readonly<Record<Macro, MealTarget>> {
  /** How many meals of this type the day has. */
  readonly count: number;
  /** The share of a single meal of this type in the daily calories, from 0 to 1. */
  readonly ratio: number;
  readonly kcal: MealTarget & { readonly min: number; readonly max: number };
}
export type MealRatioTargets = Readonly<Record<Meal, MealRatioTarget>>;

/**
 * Returns the target nutrients of each meal. Returns null if the day has fewer than three meals or too few calories, or
 * if the goal isn't in `TARGETS`.
 */
export function getTargetMealRatio({
  calories,
  accuracy = Level.easy,
  goal,
  mealTypes,
}: {
  calories: number;
  accuracy?: Level;
  goal: Goal;
  mealTypes: readonly Meal[];
}): MealRatioTargets | null {
  if (mealTypes.length < 3 || calories < MIN_MEAL_CAL || !TARGETS[goal]) return null;
  const shares = mealTypes.includes(Meal.snack) ? MEALS_RATIO : MEALS_RATIO_NO_SNACK;
  const grams = kcalGoalNutrients(calories, goal).weight;

  const targetOf = (meal: Meal): MealRatioTarget => {
    const count = meal === Meal.other ? 0 : mealTypes.filter((type) => type === meal).length;
    const ratio = count && shares[meal] / 100 / count;
    const target = calories * ratio;
    const tolerance = Math.max((target * ACCURACY_PERCENTS[accuracy]) / 100, MIN_MEAL_CAL_DIFF_ALLOWED);
    const macro = (name: Macro) => ({ target: Math.floor(grams[name] * ratio), current: 0, percents: 0 });
    return {
      count,
      ratio,
      kcal: {
        min: count && Math.round(target - tolerance),
        max: count && Math.round(target + tolerance),
        target,
        current: 0,
        percents: 0,
      },
      proteins: macro('proteins'),
      carbs: macro('carbs'),
      fats: macro('fats'),
    };
  };
  return Object.fromEntries(Object.keys(MEALS_RATIO).map((meal) => [meal, targetOf(meal as Meal)])) as MealRatioTargets;
}

// `adapt` returns one of these levels, which tell whether meals can be scaled to a calorie target.
export const DISABLED = 0; // can't be scaled: the calories are too far from the target, or one meal would be too large
export const ENABLED = 1; // can be scaled, but the calories change a lot, or one meal would be large
export const APPROVED = 2; // can be scaled
export const SKIPPED = 3; // needs no scaling: the calories are close enough to the target
export const UNDEFINED = 4; // unused: `adapt` always returns one of the others

interface WithStat {
  readonly stat: { readonly nutrients: { readonly kcal: number } };
}
interface MealSet extends WithStat {
  readonly meals: readonly (WithStat | { readonly meal: WithStat })[];
}

export function adapt({ stat, meals }: MealSet, target: number, precision = PRECISION) {
  const { kcal } = stat.nutrients;
  const apart = (Math.max(target, kcal) / Math.min(target, kcal)) * 100;
  if (target === kcal || apart <= 100 + precision) return { level: SKIPPED };
  if (!(apart <= 400)) return { level: DISABLED };
  const multiplier = target / kcal;
  const heaviest = Math.max(
    0,
    ...meals.map((entry) => ('meal' in entry ? entry.meal : entry).stat.nutrients.kcal * multiplier),
  );
  if (heaviest > 0.65 * target) return { level: DISABLED };
  return { level: apart > 300 || heaviest > 0.5 * target ? ENABLED : APPROVED, multiplier };
}

export const getAdaptionRange = (kcal: number, gender?: Gender) => ({
  min: Math.max(kcal / 4, recommendedMin(gender)),
  max: Math.min(kcal * 4, recommendedMax(gender)),
});
