import { createAction, original } from '@reduxjs/toolkit';
import { type ChildKind, type Holder, type HolderKind, holds, withChangedChild } from 'calculators';
import { dryObj } from 'core';
import type {
  DietTrackerDay,
  DietTrackerDiet,
  DietTrackerMeal,
  DietTrackerPlan,
  DietTrackerProduct,
  DietTrackerRecipe,
} from 'documents';
import { captureError } from 'halvora-utils';
import { type RequestTypeInfo, requestActionType } from 'requests';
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
import { attachDayDiet, dayRequestTypes, removeDay } from '../data/day/requests';
import { dietRequestTypes } from '../data/diet/requests';
import { mealRequestTypes } from '../data/meal/requests';
import { planRequestTypes, removePlan } from '../data/plan/requests';
import { productRequestTypes } from '../data/product/requests';
import { recipeRequestTypes } from '../data/recipe/requests';
import { resetUser } from '../data/user/requests';

/** For how long a fork is taken as it is stored, in seconds. */
export const FORK_TTL = 86_400;

type Item = { id: string };
type Payload<T = Item> = { result: Record<string, T> };
type Fork = Item & { deleted?: boolean };

/** Without these, a request's reply holds the element as the user now has it. */
const NO_CHANGE = ['create', 'lookup', 'remove', 'attach_diet'];
const getChangeTypes = (types: readonly RequestTypeInfo[]) =>
  types.filter(({ action }) => !NO_CHANGE.includes(action)).map((type) => requestActionType(type, 'SUCCESS'));

const onEach = <State>(types: readonly string[], handler: Handlers<State>[string]): Handlers<State> =>
  Object.fromEntries(types.map((type) => [type, handler]));

/** What comes from the reads and the user's own changes of a kind; a removed fork stays, marked as deleted. */
const ownHandlers = <T extends Fork>(kind: string, types: readonly RequestTypeInfo[]): Handlers<EntitySlice<T>> => ({
  ...onEach([`${kind}_fork_read_success`.toUpperCase(), ...getChangeTypes(types)], (state, { result }: Payload<T>) =>
    putItem(state, result[kind] as T),
  ),
  [`${kind}_remove_success`.toUpperCase()]: (state, { result }: Payload<string>) => {
    const fork = state.byId[result[`${kind}Id`] as string];
    if (fork) fork.deleted = true;
  },
});

const CHILDREN = {
  product: { key: 'products', types: productRequestTypes },
  recipe: { key: 'recipes', types: recipeRequestTypes },
  meal: { key: 'meals', types: mealRequestTypes },
  plan: { key: 'plans', types: planRequestTypes },
} as const satisfies Record<string, { key: ChildKind; types: readonly RequestTypeInfo[] }>;

/** The forks' own children stand in the fork itself, a day's in its plan. */
interface Place {
  readonly kind: HolderKind;
  readonly field?: 'plan';
}

/** Carries the change of a child into every fork that holds it. */
const childHandlers = <T extends Fork>(
  { kind: holderKind, field }: Place,
  child: keyof typeof CHILDREN,
): Handlers<EntitySlice<T>> => {
  const { key, types } = CHILDREN[child];
  const getHolder = (fork?: Fork & { plan?: unknown }) => (field ? fork?.[field] : fork) as Holder | undefined;
  return {
    ...onEach(getChangeTypes(types), (state, { result }: Payload) => {
      const { allIds, byId } = original(state as object) as EntitySlice<T>; // plain data, since there may be hundreds
      const changed = dryObj(result[child] as Item);
      for (const id of allIds) {
        const fork = byId[id];
        const holder = getHolder(fork);
        if (!holds(holder, key, changed.id)) continue;
        try {
          const next = withChangedChild(holder as Holder, holderKind, key, changed);
          state.byId[id] = (field ? { ...fork, [field]: next } : next) as Persisted<T>;
        } catch (error) {
          captureError(error); // this one stays as it was, the others follow
        }
      }
    }),
    [`${child}_remove_success`.toUpperCase()]: (state, { result }: Payload<string>) => {
      const removed = result[`${child}Id`] as string;
      const { allIds, byId } = original(state as object) as EntitySlice<T>;
      for (const id of allIds)
        if (holds(getHolder(byId[id]), key, removed)) {
          const copies = getHolder(state.byId[id])?.children?.entities?.[key] as Record<string, { deleted?: boolean }>;
          (copies[removed] as { deleted?: boolean }).deleted = true;
        }
    },
  };
};

export const dropCopies = createAction('DROP_COPIES');

/** An account that begins anew has none of the copies that the app holds. */
export const dropHandlers: Handlers<object> = onEach(
  [dropCopies.type, requestActionType(resetUser.type, 'SUCCESS')],
  (state) => Object.assign(state, createEntitySlice()),
);

const createForkReducer = <T extends Fork>(...tables: readonly Handlers<EntitySlice<T>>[]) =>
  createTableReducer<EntitySlice<T>>(createEntitySlice<T>(), clearHandlers(FORK_TTL), dropHandlers, ...tables);

const forksOf = <T extends Fork>(
  kind: HolderKind,
  types: readonly RequestTypeInfo[],
  ...children: (keyof typeof CHILDREN)[]
) => createForkReducer<T>(ownHandlers(kind, types), ...children.map((child) => childHandlers({ kind }, child)));

const dayPlan: Place = { kind: 'plan', field: 'plan' };

type Days = EntitySlice<DietTrackerDay>;
/** Days follow their plan as a whole. */
const dayHandlers: Handlers<Days> = {
  ...onReply(removeDay, (state: Days, { dayId }) => dropItem(state, dayId)),
  ...onReply(attachDayDiet, (state: Days, { dayList }) => {
    for (const day of dayList) putItem(state, day);
  }),
  ...onEach(getChangeTypes(planRequestTypes), (state, { result }: Payload<DietTrackerPlan>) => {
    const plan = result.plan as DietTrackerPlan;
    for (const day of Object.values(state.byId)) if (day.plan?.id === plan.id) day.plan = plan;
  }),
  ...onReply(removePlan, (state: Days, { planId }) => {
    for (const day of Object.values(state.byId)) if (day.plan?.id === planId) day.plan.deleted = true;
  }),
};

/** The user's own copies of elements, and their days with the plans' children. */
export const forkReducers = {
  productsForks: createForkReducer<DietTrackerProduct>(ownHandlers('product', productRequestTypes)),
  recipesForks: forksOf<DietTrackerRecipe>('recipe', recipeRequestTypes, 'product', 'recipe'),
  mealsForks: forksOf<DietTrackerMeal>('meal', mealRequestTypes, 'product', 'recipe'),
  plansForks: forksOf<DietTrackerPlan>('plan', planRequestTypes, 'product', 'recipe', 'meal'),
  dietsForks: forksOf<DietTrackerDiet>('diet', dietRequestTypes, 'product', 'recipe', 'meal', 'plan'),
  daysForks: createForkReducer<DietTrackerDay>(
    ownHandlers('day', dayRequestTypes),
    dayHandlers,
    childHandlers(dayPlan, 'product'),
    childHandlers(dayPlan, 'recipe'),
    childHandlers(dayPlan, 'meal'),
  ),
};
