import { createAction, original } from '@reduxjs/toolkit';
import { areDeepEqual, enumOf, HOUR_S, nowSeconds } from 'core';
import type { Handlers } from './reducer';
import type { WithStates } from './requestState';

/** `persist` is the Unix time in seconds at which the record was stored. */
export type Persisted<T> = T & { readonly persist: number };

export const withPersistObj = <T extends object>(record: T): Persisted<T> => ({ ...record, persist: nowSeconds() });

/** Whether a record was stored more than `timeToLive` seconds ago. Records without a time count as expired. */
export const persistItemExpired = (record: { readonly persist?: number }, timeToLive: number) =>
  nowSeconds() - (record.persist ?? 0) > timeToLive;

export interface EntitySlice<T extends { id: string }> extends WithStates {
  byId: Record<string, Persisted<T>>;
  allIds: string[];
  /** Lists by list id. They can contain ids that are no longer in `byId`. */
  listItems: Record<string, Persisted<{ ids: string[] }>>;
}

export const createEntitySlice = <T extends { id: string }>(): EntitySlice<T> => ({
  byId: {},
  allIds: [],
  listItems: {},
  states: {},
});

type Item = { id: string };

export function putItem<T extends Item>(state: EntitySlice<T>, item: T) {
  if (!state.byId[item.id]) state.allIds.push(item.id);
  state.byId[item.id] = withPersistObj(item);
}

export function dropItem<T extends Item>(state: EntitySlice<T>, id: string) {
  if (!state.byId[id]) return;
  delete state.byId[id];
  state.allIds = state.allIds.filter((other) => other !== id);
}

export function putList<T extends Item>(state: EntitySlice<T>, listId: string, items: readonly T[]) {
  for (const item of items) putItem(state, item);
  state.listItems[listId] = withPersistObj({ ids: items.map(({ id }) => id) });
}

/**
 * Stores a document from Firestore. Every new listener reports its documents again: if one of them hasn't changed, keeps
 * the object in the store, because a new one would render all screens that show it. Renews `persist` once an hour.
 */
function putDocument<T extends Item>(state: EntitySlice<T>, item: T) {
  const known = (original(state as object) as EntitySlice<T>).byId[item.id];
  const isFresh = !!known && !persistItemExpired(known, HOUR_S);
  if (!isFresh || !areDeepEqual({ ...item, persist: known.persist }, known)) putItem(state, item);
}

/** Handles the actions of the Firestore hooks: for the entity "DAY", DAY_FIREBASE_LIST_FETCHED and so on. */
export const databaseHandlers = <T extends Item>(entity: string): Handlers<EntitySlice<T>> => ({
  [`${entity}_FIREBASE_LIST_FETCHED`]: (state, payload?: { items: T[]; listId: string }) => {
    if (!payload) return;
    const { items, listId } = payload;
    for (const item of items) putDocument(state, item);
    state.listItems[listId] = withPersistObj({ ids: items.map(({ id }) => id) });
  },
  [`${entity}_FIREBASE_LIST_ITEMS_REMOVED`]: (state, payload?: { items: Item[]; listId: string }) => {
    if (!payload) return;
    const removed = new Set(payload.items.map(({ id }) => id));
    const ids = state.listItems[payload.listId]?.ids ?? [];
    state.listItems[payload.listId] = withPersistObj({ ids: ids.filter((id) => !removed.has(id)) });
  },
  [`${entity}_FIREBASE_ITEM_FETCHED`]: (state, { item }: { item: T }) => putDocument(state, item),
  [`${entity}_FIREBASE_ITEM_CLEAR`]: dropItem,
});

export const CommonTypes = enumOf('COMMON_CLEAR_REDUX_LIST_ITEMS', 'COMMON_CLEAR_BY_IDS');
export const clearReduxStates = createAction(CommonTypes.COMMON_CLEAR_REDUX_LIST_ITEMS);
export const clearReduxByIds = createAction(CommonTypes.COMMON_CLEAR_BY_IDS);

/** Takes the original records, not Immer drafts: these would be slow, because there may be thousands. */
const getExpired = (records: Record<string, { persist: number }>, timeToLive: number) =>
  Object.keys(records).filter((key) => persistItemExpired(records[key]!, timeToLive));

/**
 * Clears a slice when the app starts: removes lists and elements that are older than the given seconds, and the states
 * of all requests. If there is nothing to remove, the slice stays the same object, and is neither rendered nor
 * persisted again.
 */
export const clearHandlers = <T extends Item>(
  listsTimeToLive: number,
  itemsTimeToLive = listsTimeToLive,
): Handlers<EntitySlice<T>> => ({
  [CommonTypes.COMMON_CLEAR_REDUX_LIST_ITEMS]: (state) => {
    const { listItems, states } = original(state as object) as EntitySlice<T>;
    for (const id of getExpired(listItems, listsTimeToLive)) delete state.listItems[id];
    if (Object.keys(states).length) state.states = {};
  },
  [CommonTypes.COMMON_CLEAR_BY_IDS]: (state) => {
    const { byId } = original(state as object) as EntitySlice<T>;
    const expired = new Set(getExpired(byId, itemsTimeToLive));
    if (!expired.size) return;
    for (const id of expired) delete state.byId[id];
    state.allIds = state.allIds.filter((id) => !expired.has(id));
  },
});
