import {
  calculateCalories,
  estimatedDaysArrival,
  kcalFromArrival,
  recommendedMax,
  recommendedMin,
  weightChangeSpeed,
} from 'calculators';
import {
  CAL_WEIGHT_CHANGE_RECOMMENDED_RATIO,
  type Frequency,
  type Gender,
  Goal,
  MAX_CALORIES_GOAL,
  MIN_BODY_AGE,
  MIN_CALORIES_GOAL,
} from 'core';
import type { GoalWeightValue, QuizFieldValue } from 'halvora-elements';
import type { TextKey } from 'halvora-localization';
import { DateTime } from 'luxon';

/** The answers about the user's body, in centimetres and kilograms. */
interface BodyData {
  gender?: Gender;
  age: number;
  height: number;
  weight: number;
  targetWeight: number;
  activity?: Frequency;
}

export function readBody(values: readonly QuizFieldValue[], now: DateTime): BodyData & { isComplete: boolean } {
  const read = <Value>(name: string) => (values.find((answer) => answer.name === name)?.value || undefined) as Value;
  const birth = read<number | undefined>('birth');
  const { current = 0, goal = 0 } = read<GoalWeightValue | undefined>('goalWeight') ?? {};
  const born = birth && DateTime.fromSeconds(birth, { zone: 'utc' });
  const body = {
    gender: read<Gender | undefined>('gender'),
    age: born ? Math.floor(Math.abs(now.diff(born, 'years').years)) : MIN_BODY_AGE,
    height: read<number | undefined>('height') ?? 0,
    weight: current,
    targetWeight: goal,
    activity: read<Frequency | undefined>('activity'),
  };
  return { ...body, isComplete: !!birth && Object.values(body).every(Boolean) };
}

/** Weights closer than this count as equal: they look the same to users, and may only differ by a unit conversion. */
const SAME_WEIGHT_KG = 0.05;

/** Derives the goal from the two weights, because the answer about the general goal may contradict them. */
function getGoal({ weight, targetWeight }: BodyData) {
  if (Math.abs(targetWeight - weight) < SAME_WEIGHT_KG) return Goal.beHealthier;
  return targetWeight < weight ? Goal.loseWeight : Goal.gainMass;
}

const PACES: readonly (readonly [below: number, name: TextKey])[] = [
  [0.15, 'RATIO_RELAXED'],
  [0.3, 'RATIO_GRADUAL'],
  [0.55, 'RATIO_STEADY'],
  [Number.POSITIVE_INFINITY, 'RATIO_QUICK'],
];

/** Calculates what the calories step shows for a body and a number of calories per day. */
export function getGoalFigures(body: BodyData, kcal?: number) {
  const { gender, age, height, weight, targetWeight, activity } = body;
  const goal = getGoal(body);
  const calculate = (direction: Goal, ratio?: number) =>
    calculateCalories(gender, age, height, weight, activity, direction, ratio);
  const need = calculate(Goal.beHealthier);
  const getDays = (calories?: number) =>
    calories ? estimatedDaysArrival(weight, targetWeight, goal, need, calories) : 0;
  const pace = kcal ? weightChangeSpeed(weight, targetWeight, goal, need, kcal) * 7 : 0;
  const recommended = calculate(goal, CAL_WEIGHT_CHANGE_RECOMMENDED_RATIO);

  return {
    goal,
    recommended,
    getByRatio: (ratio: number) => calculate(goal, ratio),
    getDays,
    /**
     * Returns the daily calories to reach the target weight in this many days. If they are too low or too high for a
     * goal, it returns a number just inside the valid range.
     */
    getByDays(days: number) {
      const wanted = kcalFromArrival(weight, targetWeight, goal, need, days);
      if (wanted < MIN_CALORIES_GOAL) return MIN_CALORIES_GOAL + 1;
      return wanted > MAX_CALORIES_GOAL ? MAX_CALORIES_GOAL - 1 : wanted;
    },
    /** 0 if the user never reaches the target weight. */
    weeks: Math.ceil(getDays(kcal) / 7),
    /** In kilograms per week. */
    pace: Number.isFinite(pace) ? pace : 0,
    paceName: pace > 0 && Number.isFinite(pace) ? PACES.find(([below]) => pace < below)?.[1] : undefined,
    outOfRange: !!kcal && (kcal < recommendedMin(gender) || kcal > recommendedMax(gender)),
    suggestions: suggest(recommended, goal),
  };
}

function suggest(recommended: number, goal: Goal) {
  const middle = (goal === Goal.gainMass ? Math.ceil : Math.floor)(recommended / 100) * 100 || recommended;
  return [-200, -100, 0, 100, 200].map((step) => middle + step);
}
