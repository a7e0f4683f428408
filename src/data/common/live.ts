import { objToStringKey } from 'core';
import { EMPTY_ITEM_ID, fcdb, type PlainDocument, prepareFBQuery, prepareFBRef, useItem, useList } from 'database';
import { documentId } from 'firebase/firestore';
import { useGlobalUserId } from 'halvora-auth';
import { ANY_USER_ID, type DocumentId, type ListParams, type QueryDescriptor } from 'queries';
import { defaultRequestState, type EntitySlice } from 'store';
import { appConfig } from '../../config';
import type { RootState } from '../../store';

/** The parts of the store that hold documents by id. */
type SliceOf<State> = { [K in keyof State]: State[K] extends EntitySlice<infer _> ? K : never }[keyof State];
export type SliceName = SliceOf<RootState>;

const getSlice = <T extends { id: string }>(state: RootState, name: SliceName) =>
  state[name] as unknown as EntitySlice<T>;

export const selectItem =
  <T extends { id: string }>(name: SliceName) =>
  (id?: string | null) =>
  (state: RootState) =>
    getSlice<T>(state, name).byId[id || EMPTY_ITEM_ID];

export const selectRequestState = (name: SliceName) => (requestId: string) => (state: RootState) =>
  getSlice(state, name).states[requestId] ?? defaultRequestState;

export interface Live<T> {
  /** Of the database and of the store alike. */
  readonly collection: SliceName;
  readonly kind: string;
  readonly prepare: (document: object) => T;
  readonly buildQuery: (userId: string, params: ListParams | undefined, documentId: DocumentId) => QueryDescriptor;
}

const ALL: ListParams = { query: { limit: 0 } };

export interface ListOptions {
  /** Whether the list before stays to be seen while the next one loads. */
  readonly loadingOnce?: boolean;
  /** Looks beyond what is public or the user's own. */
  readonly ofAnyUser?: boolean;
}

/** The live documents of one collection: one by its id, and lists by a query. */
export function createLiveAccessors<T extends { id: string }>({ collection, kind, prepare, buildQuery }: Live<T>) {
  const getDatabase = () => fcdb(appConfig.values.app.app);
  const entity = kind.toUpperCase();
  const select = selectItem<T>(collection);
  const itemFetched = (item: T) => ({ type: `${entity}_FIREBASE_ITEM_FETCHED`, payload: { item } });
  const itemClear = (id: string) => ({ type: `${entity}_FIREBASE_ITEM_CLEAR`, payload: id });
  const listFetched = (listId: string, items: readonly T[]) => ({
    type: `${entity}_FIREBASE_LIST_FETCHED`,
    payload: { items, listId },
  });

  const useLiveItem = (itemId?: string | null) =>
    useItem<T>({
      itemId,
      reference: prepareFBRef(getDatabase(), collection, itemId),
      selectItem: select,
      prepare: prepare as (document: PlainDocument) => T,
      itemFetched,
      itemClear,
    });

  /** Without parameters there is no list. */
  function useLiveList(params: ListParams | null = ALL, { loadingOnce, ofAnyUser }: ListOptions = {}) {
    const userId = useGlobalUserId();
    const descriptor = userId && params && buildQuery(ofAnyUser ? ANY_USER_ID : userId, params, documentId);
    return useList<T>({
      listId: objToStringKey({ ...params?.query, userId, ofAnyUser, collection }),
      query: descriptor ? prepareFBQuery(getDatabase(), collection, descriptor) : undefined,
      selectList: (listId) => (state: RootState) => getSlice<T>(state, collection).listItems[listId],
      selectItems: (state: RootState) => getSlice<T>(state, collection).byId,
      prepare: prepare as (document: PlainDocument) => T,
      listFetched,
      loadingOnce,
    });
  }
  return { useLiveItem, useLiveList };
}
