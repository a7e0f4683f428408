import { Meal } from 'core';
import type { DietTrackerDay } from 'documents';
import { sortMeals } from '../../data/common/vocabulary';

/** The meals of a day without a plan, and those that a plan is made of. */
export const DEFAULT_MEALS: readonly Meal[] = [Meal.breakfast, Meal.lunch, Meal.snack, Meal.dinner];

/** The meals that a day is made of: those of its plan, unless food alone has made one up. */
export function getDayMeals(day?: DietTrackerDay | null): readonly Meal[] {
  const planned = day && !day.plan.shallow ? day.plan.meals.meals.map(({ meal }) => meal) : [];
  return sortMeals(planned.length ? planned : DEFAULT_MEALS);
}
