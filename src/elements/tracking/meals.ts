import { Meal, Status } from 'core';
import type { DietTrackerDay } from 'documents';
import { sortMeals } from '../../data/common/vocabulary';

/** The meals of a day without a plan. Users also choose from these when they add a meal to a plan. */
export const DEFAULT_MEALS: readonly Meal[] = [Meal.breakfast, Meal.lunch, Meal.snack, Meal.dinner];

/**
 * Returns the meals of a day's plan, or the default ones. A `shallow` plan doesn't count: it was only created to hold
 * recorded food.
 */
export function getDayMeals(day?: DietTrackerDay | null): readonly Meal[] {
  const planned = day && !day.plan.shallow ? day.plan.meals.meals.map(({ meal }) => meal) : [];
  return sortMeals(planned.length ? planned : DEFAULT_MEALS);
}

/** Whether a meal of the day's plan counts as eaten, and is not only planned. */
export const isEaten = (day: DietTrackerDay, mealId: string) =>
  day.meals.some(({ id, status }) => id === mealId && status === Status.active);
