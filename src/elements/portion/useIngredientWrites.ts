import type { ErrorInfo, Meal } from 'core';
import { useGlobalUserId } from 'halvora-auth';
import { dayIngredientWrites } from '../../data/day/accessors';
import { mealIngredientWrites } from '../../data/meal/accessors';
import { recipeIngredientWrites } from '../../data/recipe/accessors';
import type { Ingredients } from '../ingredients';
import type { Ingredient } from '../kinds';
import { type Ancestor, toAncestorQuery } from '../links';
import type { PortionChoice } from '../portions';

interface Contents {
  /** Undefined until they are loaded. */
  readonly ingredients?: Ingredients;
  readonly error?: Partial<ErrorInfo> | null;
  readonly onRetry?: () => void;
}

/** Anything that ingredients can be added to: a meal of a day, or a meal or recipe with a page of its own. */
export type IngredientContainer = Contents &
  (
    | { readonly type: 'day'; readonly timestamp: number; readonly dayId?: string; readonly meal: Meal }
    | {
        readonly type: 'meal' | 'recipe';
        readonly id: string;
        readonly providerId?: string | null;
        /** The element that contains this meal or recipe, for example a plan. Its totals are updated, too. */
        readonly ancestor?: Ancestor;
      }
  );

/** Tells the backend whose fork of an ingredient the user has chosen. The local backend ignores this. */
export interface IngredientSource {
  /** The user whose fork of the ingredient was shown. By default, this is the current user. */
  readonly providerId?: string | null;
  /** The element, for example a recipe, from which the user has opened the page of the ingredient. */
  readonly ancestor?: Ancestor;
}

const WRITES = { day: dayIngredientWrites, meal: mealIngredientWrites, recipe: recipeIngredientWrites };

/**
 * Returns functions that save an ingredient in a container, or remove it from there. They resolve to false if the
 * request fails.
 */
export function useIngredientWrites(
  { kind, element }: Ingredient,
  container: IngredientContainer,
  source?: IngredientSource,
) {
  // Neither `kind` nor the container's type changes while the component is mounted, so these are always the same hooks.
  const { useUpdate, useRemove } = WRITES[container.type][kind];
  // The id is the same in the next popup for this ingredient. If the user closes the first one early, the next one also
  // shows that a request is running. It has to wait for the response, because the amount to save depends on it.
  const place = container.type === 'day' ? `${container.timestamp} ${container.meal}` : container.id;
  const requestId = `${place} ${element.id}`;
  const update = useUpdate(requestId);
  const remove = useRemove(requestId);
  const userId = useGlobalUserId();
  const elementProviderId = source?.providerId ?? userId;
  const { params, query, body } =
    container.type === 'day'
      ? {
          params: { elementId: element.id, timestamp: container.timestamp, dayId: container.dayId },
          query: { elementProviderId },
          body: { meal: container.meal },
        }
      : {
          params: { elementId: element.id, [`${container.type}Id`]: container.id },
          query: { elementProviderId, providerId: container.providerId, ...toAncestorQuery(container.ancestor) },
          body: {},
        };
  const elementAncestor = { elementAncestorId: source?.ancestor?.id, elementAncestorType: source?.ancestor?.type };

  return {
    loading: update.loading || remove.loading,
    save: async (choice: PortionChoice) =>
      !!(await update.action({ params, query: { ...query, ...elementAncestor }, body: { ...choice, ...body } })),
    remove: async () => !!(await remove.action({ params, query, body })),
  };
}
