import type { ErrorInfo, Meal } from 'core';
import { useGlobalUserId } from 'halvora-auth';
import { dayIngredientWrites } from '../../data/day/accessors';
import { mealIngredientWrites } from '../../data/meal/accessors';
import { recipeIngredientWrites } from '../../data/recipe/accessors';
import type { Ingredients } from '../ingredients';
import type { IngredientKind } from '../kinds';
import { type Ancestor, toAncestorQuery } from '../links';
import type { PortionChoice } from '../portions';

interface Contents {
  /** What is in it; missing until that is known. */
  readonly ingredients?: Ingredients;
  readonly error?: Partial<ErrorInfo> | null;
  readonly onRetry?: () => void;
}

/** What food is put into: a meal of a day, or a meal or a recipe of the catalogue's kind. */
export type IngredientContainer = Contents &
  (
    | { readonly type: 'day'; readonly timestamp: number; readonly dayId?: string; readonly meal: Meal }
    | {
        readonly type: 'meal' | 'recipe';
        readonly id: string;
        readonly providerId?: string | null;
        /** What the container itself is shown in. */
        readonly ancestor?: Ancestor;
      }
  );

/** Whose fork of a food is meant, by default the user's own, and what it was found in. */
export interface IngredientSource {
  readonly providerId?: string | null;
  readonly ancestor?: Ancestor;
}

const WRITES = { day: dayIngredientWrites, meal: mealIngredientWrites, recipe: recipeIngredientWrites };

/** Puts one kind of food into one kind of container, and takes it out; each tells whether it went well. */
export function useIngredientWrites(kind: IngredientKind, container: IngredientContainer, source?: IngredientSource) {
  // Neither changes while the component lives, so that the hooks are the same ones each time.
  const { useUpdate, useRemove } = WRITES[container.type][kind];
  const update = useUpdate();
  const remove = useRemove();
  const userId = useGlobalUserId();
  const elementProviderId = source?.providerId ?? userId;

  const place = (elementId: string, byDay: object) =>
    container.type === 'day'
      ? { params: { ...byDay, elementId }, query: { elementProviderId } }
      : {
          params: { [`${container.type}Id`]: container.id, elementId },
          query: {
            providerId: container.providerId,
            elementProviderId,
            ...toAncestorQuery(container.ancestor),
          },
        };
  const meal = container.type === 'day' ? { meal: container.meal } : {};

  return {
    loading: update.loading || remove.loading,
    save: async (elementId: string, choice: PortionChoice) => {
      const { params, query } = place(elementId, { timestamp: container.type === 'day' && container.timestamp });
      const found = { elementAncestorId: source?.ancestor?.id, elementAncestorType: source?.ancestor?.type };
      return !!(await update.action({ params, query: { ...query, ...found }, body: { ...choice, ...meal } }));
    },
    remove: async (elementId: string) => {
      const where = place(elementId, { dayId: container.type === 'day' && container.dayId });
      return !!(await remove.action({ ...where, body: meal }));
    },
  };
}
