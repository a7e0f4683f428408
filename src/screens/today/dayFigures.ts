import { kcalGoalNutrients } from 'calculators';
import { Goal, MIN_CALORIES_GOAL, percentsDiff, preparePercents } from 'core';
import type { DietTrackerDay, GlobalUser } from 'documents';
import { getUserAccuracy } from 'halvora-elements';
import { formatCalories } from '../../elements/nutrients';

/** A plan that differs from the user's goal by more than this, in per cent, gets a card of its own. */
const LIMIT = 15;
const FAR_KCAL = 1000;
const MACROS = ['proteins', 'fats', 'carbs'] as const;
export type Macro = (typeof MACROS)[number];

/** Whether a card compares the day with the user's goal or with the day's plan. */
export type StatCardMode = 'target' | 'plan';

const getGoal = (user?: GlobalUser | null) => {
  const { calories = 0, general = Goal.beHealthier } = user?.common.goals ?? {};
  return { calories, ...kcalGoalNutrients(calories, general).weight };
};

const getPlanned = (day?: DietTrackerDay | null) => {
  const nutrients = day?.plan.meals.combined.nutrients;
  const grams = (name: Macro) => nutrients?.macro[name].value ?? 0;
  return {
    calories: nutrients?.calories ?? 0,
    proteins: grams('proteins'),
    fats: grams('fats'),
    carbs: grams('carbs'),
  };
};

/** Returns the cards of a day, and the index of the one to show first. */
export function getStatCards(day?: DietTrackerDay | null, user?: GlobalUser | null) {
  const goal = getGoal(user);
  const plan = getPlanned(day);
  const differs = (['calories', ...MACROS] as const).some(
    (name) => percentsDiff(Math.floor(plan[name]), goal[name]) > LIMIT,
  );
  const hasPlanCard = differs && plan.calories > MIN_CALORIES_GOAL && !day?.plan.shallow;
  const modes: StatCardMode[] = hasPlanCard ? ['target', 'plan'] : ['target'];
  return { modes, start: hasPlanCard && Math.abs(plan.calories - goal.calories) < 500 ? 1 : 0 };
}

export function getDayFigures(mode: StatCardMode, day?: DietTrackerDay | null, user?: GlobalUser | null) {
  const accuracy = getUserAccuracy(user);
  const goal = getGoal(user);
  const plan = getPlanned(day);
  const target = formatCalories(goal.calories);
  const planned = formatCalories(plan.calories);
  const reference = mode === 'plan' ? planned : target;
  const eaten = formatCalories(day?.nutrients.calories ?? 0);
  const isNear = percentsDiff(eaten, reference) <= accuracy;
  const farFromTarget = mode === 'plan' && Math.abs(target - planned) >= FAR_KCAL;

  return {
    target,
    reference,
    eaten,
    farFromTarget,
    left: Math.max(0, reference - eaten),
    percents: Math.ceil(preparePercents((eaten / reference) * 100)),
    completed: eaten > 0 && isNear,
    warned: eaten > 0 && !isNear && (mode === 'plan' ? farFromTarget : eaten > reference),
    macros: MACROS.map((name) => {
      const has = day?.nutrients.macro[name].value ?? 0;
      const wanted = mode === 'plan' ? plan[name] : Math.floor(goal[name]);
      return {
        name,
        eaten: Math.round(has),
        reference: Math.round(wanted),
        percents: preparePercents((Math.min(has, wanted) / wanted) * 100),
        over: has > wanted && percentsDiff(wanted, has) > accuracy,
        offGoal: mode === 'plan' && percentsDiff(wanted, Math.floor(goal[name])) > accuracy,
      };
    }),
  };
}
export type DayFigures = ReturnType<typeof getDayFigures>;
