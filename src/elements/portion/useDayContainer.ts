import type { Meal } from 'core';
import type { DietTrackerDay } from 'documents';
import { useForkDay, useTargetDay } from '../../data/day/accessors';
import type { Ingredients } from '../ingredients';
import { isEaten } from '../tracking/meals';

const NOTHING: Ingredients = { products: [], recipes: [] };

const getMealId = ({ plan }: DietTrackerDay, meal: Meal) =>
  plan.meals.meals.find((slot) => slot.meal === meal)?.mealId ?? '';

const getMeal = (day: DietTrackerDay, meal: Meal) =>
  meal === 'other' ? day.otherMeal : day.plan.children.entities.meals[getMealId(day, meal)];

/**
 * Returns a meal of the diary as a container for ingredients, even if there is no document for the day yet. The
 * existing ingredients come from the backend's response for the day, which contains the planned meals. The document in
 * Firestore only has their ids.
 */
export function useDayContainer(timestamp: number, meal: Meal) {
  const { day, loading, error, refetch } = useTargetDay(timestamp);
  const fork = useForkDay(day?.id);
  const failure = error ?? fork.error;
  const isKnown = !loading && !failure && (!day || fork.finished);
  const item = fork.item && getMeal(fork.item, meal);
  return {
    type: 'day' as const,
    timestamp,
    dayId: day?.id,
    meal,
    ingredients: isKnown ? (item?.ingredients ?? NOTHING) : undefined,
    isEaten: !!fork.item && (meal === 'other' || isEaten(fork.item, getMealId(fork.item, meal))),
    isPlanned: !!item && !item.shallow, // a plan can also contain a meal that the user had recorded before starting it
    error: failure,
    onRetry: error ? refetch : fork.refetch,
  };
}
