import { useGlobalUserId } from 'halvora-auth';
import type { DocumentListOptions } from 'halvora-elements';
import type { ListParams } from 'queries';
import { useMemo, useRef } from 'react';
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

  function useForkedList(params?: ListParams | null, options?: DocumentListOptions) {
    const { items, isPrevious, error, loading, refetch } = useDocumentList(params, options);
    const ids = params?.query[lookupKey] as readonly string[] | undefined;
    const sorted = useRef<readonly T[]>([]);
    const documents = useMemo(() => {
      if (!ids) return items;
      // Firestore returns documents in an order of its own: sort them like `ids`. After `ids` has changed, return the
      // previous documents in their old order until the new ones arrive.
      if (items.every(({ id }) => ids.includes(id)))
        sorted.current = [...items].sort((a, b) => ids.indexOf(a.id) - ids.indexOf(b.id));
      return sorted.current;
    }, [ids, items]);
    const forked = useForkedItems(documents, useGlobalUserId(), forks);
    return useMemo(
      () => ({ items: forked, documents, isPrevious, error, loading, refetch }),
      [forked, documents, isPrevious, error, loading, refetch],
    );
  }
  return {
    useDocument,
    useFork,
    selectFork: forks.select,
    useForkedList,
    ...createElementProvider<T>({ kind, useDocument, useFork }),
  };
}
