import type { DocumentReference, Query } from 'firebase/firestore';
import { useLatest } from 'hooks';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { EMPTY_ITEM_ID, type PlainDocument } from './documents';
import { listenerPool } from './listenerPool';
import {
  type DocumentSource,
  type ListSource,
  useCollection,
  useCollectionOnce,
  useDocument,
  useDocumentOnce,
} from './sources';

type Action = { type: string };
// biome-ignore lint/suspicious/noExplicitAny: the state's shape belongs to the app
type Selector<T> = (state: any) => T;

interface ListOptions<T> {
  readonly listId: string;
  /** Without a query, for example while nobody is signed in, nothing is read from Firestore. */
  readonly query?: Query;
  readonly selectList: (listId: string) => Selector<{ readonly ids: readonly string[] } | undefined>;
  readonly selectItems: Selector<Readonly<Record<string, T>>>;
  readonly prepare: (document: PlainDocument) => T;
  readonly listFetched: (listId: string, items: readonly T[]) => Action;
  /** Whether to keep returning the previous list while the next one is loading. */
  readonly loadingOnce?: boolean;
}

/** Snapshots that are already in the store. Several components can show a list, but only the first one stores it. */
const stored = new WeakSet<readonly PlainDocument[]>();

/** Copies a list from Firestore to the store, and returns the items from there. */
function useStoredList<T>({ documents, error, loading: waiting }: ListSource, options: ListOptions<T>) {
  const { listId, query, selectList, selectItems, loadingOnce = false } = options;
  const dispatch = useDispatch();
  const items = useSelector((state) => {
    const byId = selectItems(state);
    return (selectList(listId)(state)?.ids ?? []).flatMap((id) => byId[id] ?? []);
  }, shallowEqual);

  const latest = useLatest({ ...options, items });
  useEffect(() => {
    const { prepare, listFetched, items: known } = latest.current;
    if (!documents || (stored.has(documents) && known.length === documents.length)) return;
    stored.add(documents);
    dispatch(listFetched(listId, documents.map(prepare)));
  }, [documents, listId, latest, dispatch]);

  const loading = !!query && (documents ? documents.length !== items.length : !items.length);
  const [complete, setComplete] = useState<{ readonly listId: string; readonly items: readonly T[] }>();
  if (!loading && !(complete?.listId === listId && shallowEqual(complete.items, items))) setComplete({ listId, items });
  const before = loadingOnce && loading && (waiting || documents) ? complete : undefined;
  return {
    items: before?.items ?? items,
    /** Whether `items` is still the previous list. */
    isPrevious: !!before && before.listId !== listId,
    error: error ?? null,
    loading: loadingOnce ? loading && !complete : loading,
    initialized: !!complete || !loading,
  };
}

export function useList<T>(options: ListOptions<T>) {
  const { listId, query } = options;
  const list = useStoredList(useCollection(listId, query), options);
  const refetch = useCallback(() => listenerPool.retry(listId), [listId]);
  return { ...list, refetch };
}
export const useListOnce = <T>(options: ListOptions<T>) => useStoredList(useCollectionOnce(options.query), options);

interface ItemOptions<T> {
  readonly itemId?: string | null;
  readonly reference?: DocumentReference;
  readonly selectItem: (itemId: string) => Selector<T | undefined>;
  readonly prepare: (document: PlainDocument) => T;
  readonly itemFetched: (item: T) => Action;
  readonly itemClear: (itemId: string) => Action;
}

/**
 * Copies a document from Firestore to the store, and returns it from there. After an error, such as a missing
 * permission, removes it from the store. Listeners report no error when the device is offline.
 */
function useStoredItem<T>({ document, error, loading }: DocumentSource, options: ItemOptions<T>) {
  const { itemId, selectItem, prepare, itemFetched, itemClear } = options;
  const dispatch = useDispatch();
  const item = useSelector(selectItem(itemId || EMPTY_ITEM_ID));
  const prepared = useMemo(() => document && prepare(document), [document, prepare]);
  const actions = useLatest({ itemFetched, itemClear });
  useEffect(() => {
    if (prepared) dispatch(actions.current.itemFetched(prepared));
  }, [prepared, actions, dispatch]);
  useEffect(() => {
    if (error && itemId) dispatch(actions.current.itemClear(itemId));
  }, [error, itemId, actions, dispatch]);
  return { item, error, loading: loading && !item };
}

export const useItem = <T>(options: ItemOptions<T>) => useStoredItem(useDocument(options.reference), options);
export const useItemOnce = <T>(options: ItemOptions<T>) => useStoredItem(useDocumentOnce(options.reference), options);
