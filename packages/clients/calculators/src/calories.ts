import {
  ACTIVITY_CYCLE_RATE,
  ACTIVITY_ELLIPTICAL_RATE,
  ACTIVITY_RUNNING_RATE,
  ACTIVITY_TIME,
  CAL_WEIGHT_CHANGE_RECOMMENDED_RATIO,
  type Frequency,
  Gender,
  Goal,
  KCAL_PER_KG,
  MAX_FEMALE_RECOMMENDED_CAL,
  MAX_MALE_RECOMMENDED_CAL,
  MAX_RECOMMENDED_CAL,
  MIN_FEMALE_RECOMMENDED_CAL,
  MIN_MALE_RECOMMENDED_CAL,
  MIN_RECOMMENDED_CAL,
} from 'core';

// All functions use kilograms, centimetres, years and kcal per day.

const ACTIVITY_FACTORS: Record<Frequency, number> = { none: 1.2, rare: 1.375, regular: 1.55, often: 1.725 };
const GENDER_OFFSETS: Record<Gender, number> = { male: 5, female: -161 };
const RECOMMENDED_MIN: Record<Gender, number> = { male: MIN_MALE_RECOMMENDED_CAL, female: MIN_FEMALE_RECOMMENDED_CAL };
const RECOMMENDED_MAX: Record<Gender, number> = { male: MAX_MALE_RECOMMENDED_CAL, female: MAX_FEMALE_RECOMMENDED_CAL };

export const recommendedMin = (gender?: Gender) => (gender && RECOMMENDED_MIN[gender]) ?? MIN_RECOMMENDED_CAL;
export const recommendedMax = (gender?: Gender) => (gender && RECOMMENDED_MAX[gender]) ?? MAX_RECOMMENDED_CAL;

/**
 * Calculates the daily calories with the Mifflin-St Jeor equation. To lose or gain weight, they are `ratio` percent
 * lower or higher.
 */
export function calculateCalories(
  gender: Gender | undefined,
  age: number,
  height: number,
  weight: number,
  activity: Frequency | undefined,
  goal: Goal,
  ratio = CAL_WEIGHT_CHANGE_RECOMMENDED_RATIO,
) {
  const rest = weight * 10 + 6.25 * height - 5 * age + ((gender && GENDER_OFFSETS[gender]) ?? 0);
  const need = rest * ((activity && ACTIVITY_FACTORS[activity]) ?? 1);
  const change = (ratio * need) / 100;
  const target = goal === Goal.gainMass ? need + change : goal === Goal.loseWeight ? need - change : need;
  return Math.trunc(Math.max(target, recommendedMin(gender)));
}

/** Returns the number of days until the target weight is reached, or 0 if that never happens. */
export function estimatedDaysArrival(
  weight: number,
  targetWeight: number,
  goal: Goal,
  baseKcal: number,
  goalKcal: number,
) {
  const change = goal === Goal.loseWeight ? baseKcal - goalKcal : goal === Goal.gainMass ? goalKcal - baseKcal : 0;
  return change > 0 ? Math.ceil((Math.abs(targetWeight - weight) * KCAL_PER_KG) / change) : 0;
}

/** Returns the daily calories with which the target weight is reached in the given number of days. */
export function kcalFromArrival(weight: number, targetWeight: number, goal: Goal, baseKcal: number, days: number) {
  const change = (Math.abs(targetWeight - weight) * KCAL_PER_KG) / days;
  if (goal === Goal.loseWeight) return Math.ceil(baseKcal - change);
  return goal === Goal.gainMass ? Math.ceil(baseKcal + change) : 0;
}

/**
 * Returns the change in kilograms per day, or 0 if there is none. `Infinity` isn't a speed: it means that the user
 * wants to lose weight but eats too much for that.
 */
export function weightChangeSpeed(
  weight: number,
  targetWeight: number,
  goal: Goal,
  baseKcal: number,
  goalKcal: number,
) {
  const days = estimatedDaysArrival(weight, targetWeight, goal, baseKcal, goalKcal);
  const difference = Math.abs(targetWeight - weight);
  if (days > 0) return difference / days;
  return goal === Goal.loseWeight && difference > 0 ? Number.POSITIVE_INFINITY : 0;
}

/** Whether the target weight fits the goal: to lose weight, it must not be above the current weight, for example. */
export const isValidGoal = ({ weight, targetWeight, goal }: { weight: number; targetWeight: number; goal: Goal }) =>
  goal === Goal.loseWeight ? weight >= targetWeight : goal !== Goal.gainMass || weight <= targetWeight;

const BURN_RATES = {
  running: ACTIVITY_RUNNING_RATE,
  cycle: ACTIVITY_CYCLE_RATE,
  elliptical: ACTIVITY_ELLIPTICAL_RATE,
};
export type BurnActivity = keyof typeof BURN_RATES;

/** Returns how many minutes of the activity burn the given calories. */
export const getBurnCaloriesTime = (kcal: number, activity: BurnActivity) =>
  activity in BURN_RATES ? Math.ceil((kcal * ACTIVITY_TIME) / BURN_RATES[activity]) : 0;

const VOLUME_FACTORS: Record<Gender, Record<Frequency, number>> = {
  male: { none: 30, rare: 32, regular: 33, often: 33.5 },
  female: { none: 25, rare: 26.5, regular: 27, often: 27.3 },
};

/** Returns how much water the user should drink per day, in millilitres. */
export function calculateVolume({
  weight,
  gender = Gender.female,
  age,
  activity,
}: {
  weight: number;
  gender?: Gender;
  age: number;
  activity: Frequency;
}) {
  const byAge = age > 55 ? 0.87 : age > 30 ? 0.93 : 1;
  return Math.round(weight * VOLUME_FACTORS[gender][activity] * byAge);
}
