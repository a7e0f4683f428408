import { createAction, original } from '@reduxjs/toolkit';
import { type ChildKind, type Holder, type HolderKind, holds, withChangedChild } from 'calculators';
import { DAY_S, dryObj } from 'core';
import type {
  DietTrackerDay,
  DietTrackerDiet,
  DietTrackerMeal,
  DietTrackerPlan,
  DietTrackerProduct,
  DietTrackerRecipe,
} from 'documents';
import { captureError } from 'halvora-utils';
import type { KnownRequest } from 'requests';
import {
  clearHandlers,
  createEntitySlice,
  createTableReducer,
  dropItem,
  type EntitySlice,
  type Handlers,
  onReply,
  type Persisted,
  putItem,
} from 'store';
import { attachDayDiet, dayChanges, readDay, removeDay } from '../data/day/requests';
import { dietChanges, readDiet, removeDiet } from '../data/diet/requests';
import { mealChanges, readMeal, removeMeal } from '../data/meal/requests';
import { planChanges, readPlan, removePlan } from '../data/plan/requests';
import { productChanges, readProduct, removeProduct } from '../data/product/requests';
import { readRecipe, recipeChanges, removeRecipe } from '../data/recipe/requests';
import { resetUser } from '../data/user/requests';

/** The time in seconds after which a fork, the user's own version of an element, is requested again. */
export const FORK_TTL = DAY_S;

type Item = { id: string };
type Fork = Item & { deleted?: boolean };

/** The requests whose responses update the forks of one kind of element in the store. */
interface Source<Kind extends string, T> {
  readonly kind: Kind;
  readonly read: KnownRequest<Record<Kind, T>>;
  readonly changes: readonly KnownRequest<Record<Kind, T>>[];
  readonly remove: KnownRequest<Record<`${Kind}Id`, string>>;
}

const PRODUCT = { kind: 'product', read: readProduct, changes: productChanges, remove: removeProduct } as const;
const RECIPE = { kind: 'recipe', read: readRecipe, changes: recipeChanges, remove: removeRecipe } as const;
const MEAL = { kind: 'meal', read: readMeal, changes: mealChanges, remove: removeMeal } as const;
const PLAN = { kind: 'plan', read: readPlan, changes: planChanges, remove: removePlan } as const;
const DIET = { kind: 'diet', read: readDiet, changes: dietChanges, remove: removeDiet } as const;

/** Handles the responses that contain an element's fork. Marks removed forks as deleted; selectors ignore these. */
const ownHandlers = <Kind extends string, T extends Fork>({
  kind,
  read,
  changes,
  remove,
}: Source<Kind, T>): Handlers<EntitySlice<T>> => ({
  ...onReply([read, ...changes], (state: EntitySlice<T>, reply) => putItem(state, reply[kind])),
  ...onReply(remove, (state: EntitySlice<T>, reply) => {
    const fork = state.byId[reply[`${kind}Id`]];
    if (fork) fork.deleted = true;
  }),
});

/**
 * For each kind of child, the kinds of other children that may contain it, too. If the user changes a food of a meal,
 * for example, a recipe of this meal may also contain the food.
 */
const INTERMEDIATE_KINDS: Readonly<Record<ChildKind, readonly ChildKind[]>> = {
  products: ['recipes', 'meals', 'plans'],
  recipes: ['recipes', 'meals', 'plans'],
  meals: ['plans'],
  plans: [],
};
/**
 * Whether the changed child may also be inside another child, such as a food in a recipe of the same meal. The fork
 * then has to be requested again, because `withChangedChild` doesn't update the totals of the other child.
 */
const mayContainIndirectly = (holder: Holder | undefined, key: ChildKind, id: string) =>
  INTERMEDIATE_KINDS[key].some((kind) =>
    Object.keys(holder?.children?.entities?.[kind] ?? {}).some((other) => other !== id),
  );

/**
 * When the user has changed a child, updates it in every fork that contains it. The children of a day are in its plan.
 */
const childHandlers = <T extends Fork, Kind extends 'product' | 'recipe' | 'meal' | 'plan'>(
  holderKind: HolderKind | 'day',
  { kind, changes, remove }: Source<Kind, Item>,
): Handlers<EntitySlice<T>> => {
  const key: ChildKind = `${kind}s`;
  const isDay = holderKind === 'day';
  const getHolder = (fork?: Fork & { plan?: unknown }) => (isDay ? fork?.plan : fork) as Holder | undefined;
  return {
    ...onReply(changes, (state: EntitySlice<T>, reply) => {
      const { allIds, byId } = original(state as object) as EntitySlice<T>; // Immer drafts would be slow
      const changed = dryObj(reply[kind]);
      for (const id of allIds) {
        const fork = byId[id];
        const holder = getHolder(fork);
        if (!holds(holder, key, changed.id)) continue;
        try {
          const next = withChangedChild(holder as Holder, isDay ? 'plan' : holderKind, key, changed);
          state.byId[id] = (isDay ? { ...fork, plan: next } : next) as Persisted<T>;
          if (!isDay && mayContainIndirectly(holder, key, changed.id)) Object.assign(state.byId[id], { persist: 0 });
        } catch (error) {
          captureError(error); // keep this fork as it was, and update the others
        }
      }
    }),
    ...onReply(remove, (state: EntitySlice<T>, reply) => {
      const removed = reply[`${kind}Id`];
      const { allIds, byId } = original(state as object) as EntitySlice<T>;
      for (const id of allIds) {
        if (!holds(getHolder(byId[id]), key, removed)) continue;
        const child = getHolder(state.byId[id])?.children?.entities?.[key]?.[removed];
        Object.assign(child as object, { deleted: true });
        // If the user has only removed their own version of the child, the original takes its place, with other totals.
        // Expire the fork of the parent, so that it is requested again. For a day, this isn't necessary: the backend
        // also updates its document, which is then newer than the fork.
        if (!isDay) Object.assign(state.byId[id] as object, { persist: 0 });
      }
    }),
  };
};

/**
 * If a food or recipe was changed in another tab or on another device, a day may contain a newer version than its fork.
 * This expires the fork, so that it is requested again.
 */
const expiryHandlers = <T extends Fork & { updatedAt: number }>(
  key: 'products' | 'recipes',
): Handlers<EntitySlice<T>> =>
  onReply(readDay, (state: EntitySlice<T>, { day }) => {
    for (const holder of [day.plan, day.otherMeal])
      for (const { id, updatedAt } of Object.values(holder?.children?.entities?.[key] ?? {}) as T[]) {
        const fork = state.byId[id];
        if (fork && fork.updatedAt < updatedAt) Object.assign(fork, { persist: 0 });
      }
  });

export const dropForks = createAction('DROP_FORKS');

const drop = (state: object) => void Object.assign(state, createEntitySlice());
/** Clears a slice of forks when the account is reset, on this device or on another one. */
export const dropHandlers: Handlers<object> = { [dropForks.type]: drop, ...onReply(resetUser, drop) };

const createForkReducer = <T extends Fork>(...tables: readonly Handlers<EntitySlice<T>>[]) =>
  createTableReducer<EntitySlice<T>>(createEntitySlice<T>(), clearHandlers(FORK_TTL), dropHandlers, ...tables);

type Days = EntitySlice<DietTrackerDay>;
/**
 * Handles the responses that contain days. Each day has its own copy of a plan. When the user changes this copy, the
 * response contains only the plan, which then replaces the one in the day.
 */
const dayHandlers: Handlers<Days> = {
  ...onReply([readDay, ...dayChanges], (state: Days, { day }) => {
    const known = state.byId[day.id];
    // On a slow connection, an earlier response can arrive after a later one.
    if (!known || !(known.updatedAt > day.updatedAt)) putItem(state, day);
  }),
  ...onReply(removeDay, (state: Days, { dayId }) => dropItem(state, dayId)),
  // Firestore refuses access to a day that was removed on another device. The fork alone would look like a new day.
  DAY_FIREBASE_ITEM_CLEAR: dropItem,
  ...onReply(attachDayDiet, (state: Days, { dayList }) => {
    for (const day of dayList) putItem(state, day);
  }),
  ...onReply(planChanges, (state: Days, { plan }) => {
    for (const day of Object.values(state.byId)) if (day.plan?.id === plan.id) day.plan = plan;
  }),
  ...onReply(removePlan, (state: Days, { planId }) => {
    for (const day of Object.values(state.byId)) if (day.plan?.id === planId) day.plan.deleted = true;
  }),
};

/** The slices with the elements as the current user sees them, including all children. */
export const forkReducers = {
  productsForks: createForkReducer<DietTrackerProduct>(ownHandlers(PRODUCT), expiryHandlers('products')),
  recipesForks: createForkReducer<DietTrackerRecipe>(
    ownHandlers(RECIPE),
    expiryHandlers('recipes'),
    childHandlers('recipe', PRODUCT),
    childHandlers('recipe', RECIPE),
  ),
  mealsForks: createForkReducer<DietTrackerMeal>(
    ownHandlers(MEAL),
    childHandlers('meal', PRODUCT),
    childHandlers('meal', RECIPE),
  ),
  plansForks: createForkReducer<DietTrackerPlan>(
    ownHandlers(PLAN),
    childHandlers('plan', PRODUCT),
    childHandlers('plan', RECIPE),
    childHandlers('plan', MEAL),
  ),
  dietsForks: createForkReducer<DietTrackerDiet>(
    ownHandlers(DIET),
    childHandlers('diet', PRODUCT),
    childHandlers('diet', RECIPE),
    childHandlers('diet', MEAL),
    childHandlers('diet', PLAN),
  ),
  daysForks: createForkReducer<DietTrackerDay>(
    dayHandlers,
    childHandlers('day', PRODUCT),
    childHandlers('day', RECIPE),
    childHandlers('day', MEAL),
  ),
};
