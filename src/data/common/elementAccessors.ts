import { useGlobalUserId } from 'halvora-auth';
import type { DocumentListOptions } from 'halvora-elements';
import { type ListParams, FIREBASE_IN_ARRAY_ITEMS_LIMIT as LOOKUP_LIMIT } from 'queries';
import { useCallback, useMemo, useRef } from 'react';
import { createElementProvider } from './createElementProvider';
import { createDocumentAccessors, type DocumentSpec } from './documents';
import { createForkAccessor, type ReadFork, selectFork } from './fork';
import { selectItem } from './slices';
import { useForkedItems } from './useForkedItems';

interface ElementSpec<T extends { id: string }> extends DocumentSpec<T> {
  readonly collection: 'products' | 'recipes' | 'meals' | 'plans' | 'diets';
  readonly readFork: ReadFork;
}

/**
 * Creates the hooks and components that read one kind of element: its documents, the user's own versions (forks), or
 * the element as the user sees it, which is the fork or, if there is none, the document.
 */
export function createElementAccessors<T extends { id: string }>({ readFork, ...spec }: ElementSpec<T>) {
  const { collection, kind } = spec;
  const lookupKey = `lookup${kind[0]?.toUpperCase()}${kind.slice(1)}Ids`;
  const { useDocument, useDocumentList } = createDocumentAccessors<T>(spec);
  const forks = {
    kind,
    select: selectFork<T>(`${collection}Forks`, spec.prepare),
    read: readFork,
    selectDocument: selectItem<T>(collection),
  };
  const useFork = createForkAccessor<T>(forks);

  /**
   * Reads up to 20 documents by id, in the order of the ids. Firestore returns at most ten at a time, in an order of
   * its own.
   */
  function useLongDocumentList(params?: ListParams | null, options?: DocumentListOptions) {
    const ids = params?.query[lookupKey] as readonly string[] | undefined;
    const isLong = !!params && !!ids && ids.length > LOOKUP_LIMIT;
    const partOf = (start: number) => ({
      query: { ...params?.query, [lookupKey]: ids?.slice(start, start + LOOKUP_LIMIT), limit: LOOKUP_LIMIT },
    });
    const first = useDocumentList(isLong ? partOf(0) : params, options);
    const second = useDocumentList(isLong ? partOf(LOOKUP_LIMIT) : null, options);
    const sorted = useRef<readonly T[]>([]);
    const items = useMemo(() => {
      if (!ids) return first.items;
      const found = [...first.items, ...second.items];
      // After `ids` has changed, return the previous documents in their old order until the new ones arrive.
      if (found.every(({ id }) => ids.includes(id)))
        sorted.current = found.sort((a, b) => ids.indexOf(a.id) - ids.indexOf(b.id));
      return sorted.current;
    }, [ids, first.items, second.items]);
    const refetch = useCallback(() => {
      first.refetch();
      second.refetch();
    }, [first.refetch, second.refetch]);
    return { items, error: first.error ?? second.error, loading: first.loading || second.loading, refetch };
  }

  function useForkedList(params?: ListParams | null, options?: DocumentListOptions) {
    const { items, error, loading, refetch } = useLongDocumentList(params, options);
    const forked = useForkedItems(items, useGlobalUserId(), forks);
    return useMemo(() => ({ items: forked, error, loading, refetch }), [forked, error, loading, refetch]);
  }
  return {
    useDocument,
    useFork,
    selectFork: forks.select,
    useForkedList,
    ...createElementProvider<T>({ kind, useDocument, useFork }),
  };
}
