import type { Meal } from 'core';
import type { DietTrackerDay } from 'documents';
import { useForkDay, useTargetDay } from '../../data/day/accessors';
import type { Ingredients } from '../ingredients';
import type { IngredientContainer } from './useIngredientWrites';

const NOTHING: Ingredients = { products: [], recipes: [] };

function getFood(day: DietTrackerDay | undefined, meal: Meal): Ingredients {
  if (!day) return NOTHING;
  if (meal === 'other') return day.otherMeal.ingredients;
  const { plan } = day;
  const id = plan.meals.meals.find((slot) => slot.meal === meal)?.mealId ?? '';
  return plan.children.entities.meals[id]?.ingredients ?? NOTHING;
}

/**
 * Returns a meal of the diary as a container for ingredients, even if there is no document for the day yet. The
 * existing ingredients come from the backend's response for the day, which contains the planned meals. The document in
 * Firestore only has their ids.
 */
export function useDayContainer(timestamp: number, meal: Meal): IngredientContainer {
  const { day, loading, error, refetch } = useTargetDay(timestamp);
  const fork = useForkDay(day?.id);
  const failure = error ?? fork.error;
  const isKnown = !loading && !failure && (!day || fork.finished);
  return {
    type: 'day',
    timestamp,
    dayId: day?.id,
    meal,
    ingredients: isKnown ? getFood(fork.item, meal) : undefined,
    error: failure,
    onRetry: error ? refetch : fork.refetch,
  };
}
