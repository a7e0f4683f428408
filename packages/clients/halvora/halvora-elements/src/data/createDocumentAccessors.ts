import { getOwn, objToStringKey } from 'core';
import { prepareFBQuery, prepareFBRef, useItem, useList } from 'database';
import { documentId, type Firestore } from 'firebase/firestore';
import { useGlobalUserId } from 'halvora-auth';
import { ANY_USER_ID, type DocumentId, type ListParams, NO_PARAMS, type QueryDescriptor } from 'queries';
import type { EntitySlice } from 'store';

export interface DocumentCollection<T extends { id: string }, State> {
  readonly kind: string;
  readonly collection: string;
  readonly getDatabase: () => Firestore;
  readonly selectSlice: (state: State) => EntitySlice<T>;
  readonly prepare: (document: object) => T;
  readonly buildQuery: (userId: string, params: ListParams, documentId: DocumentId) => QueryDescriptor;
}

export interface DocumentListOptions {
  /** Keeps returning the previous list while the next one loads. */
  readonly loadingOnce?: boolean;
  /**
   * Doesn't filter the documents by owner. Firestore rejects the query if it could return a document that the user may
   * not read.
   */
  readonly ofAnyUser?: boolean;
}

/**
 * Creates the hooks that read a Firestore collection: one document by its id, or a list by a query. They return the
 * documents from the store, which Firestore listeners keep up to date.
 */
export function createDocumentAccessors<T extends { id: string }, State>(spec: DocumentCollection<T, State>) {
  const { kind, collection, getDatabase, selectSlice, prepare, buildQuery } = spec;
  const toType = (event: string) => `${kind}_firebase_${event}`.toUpperCase();

  const useDocument = (itemId?: string | null) =>
    useItem<T>({
      itemId,
      reference: prepareFBRef(getDatabase(), collection, itemId),
      selectItem: (id) => (state: State) => getOwn(selectSlice(state).byId, id),
      prepare,
      itemFetched: (item) => ({ type: toType('item_fetched'), payload: { item } }),
      itemClear: (id) => ({ type: toType('item_clear'), payload: id }),
    });

  /** Requests nothing while `params` is null, and returns an empty list. */
  function useDocumentList(
    params: ListParams | null = NO_PARAMS,
    { loadingOnce, ofAnyUser }: DocumentListOptions = {},
  ) {
    const userId = useGlobalUserId();
    const descriptor = userId && params && buildQuery(ofAnyUser ? ANY_USER_ID : userId, params, documentId);
    return useList<T>({
      listId: objToStringKey({ ...params?.query, userId, ofAnyUser, collection }),
      query: descriptor ? prepareFBQuery(getDatabase(), collection, descriptor) : undefined,
      selectList: (listId) => (state: State) => selectSlice(state).listItems[listId],
      selectItems: (state: State) => selectSlice(state).byId,
      prepare,
      listFetched: (listId, items) => ({ type: toType('list_fetched'), payload: { items, listId } }),
      loadingOnce,
    });
  }
  return { useDocument, useDocumentList };
}
