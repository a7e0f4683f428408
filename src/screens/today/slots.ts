import { Meal } from 'core';
import type { DietTrackerDay, DietTrackerMeal } from 'documents';
import { sortMeals } from '../../data/common/vocabulary';
import { getDayMeals, isEaten } from '../../elements/tracking/meals';

export interface Slot {
  readonly type: Meal;
  readonly meal?: DietTrackerMeal;
  /** Whether it contains food. */
  readonly filled: boolean;
  readonly checked: boolean;
}

/** Returns the meals that the diary shows for a day, sorted by time. */
export function getSlots(day?: DietTrackerDay | null): readonly Slot[] {
  const others = day?.otherMeal.id ? [Meal.other] : [];
  return sortMeals([...getDayMeals(day), ...others]).map((type) => {
    const entry = day?.plan.meals.meals.find(({ meal }) => meal === type);
    const planned = entry && (day?.plan.children.entities.meals[entry.mealId] as DietTrackerMeal | undefined);
    const meal = entry ? planned : type === Meal.other ? day?.otherMeal : undefined;
    const { products = [], recipes = [] } = meal?.ingredients ?? {};
    const checked = !!day && !!planned && isEaten(day, planned.id);
    return { type, meal, filled: products.length + recipes.length > 0, checked };
  });
}
