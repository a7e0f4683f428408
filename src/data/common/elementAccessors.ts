import { useGlobalUserId } from 'halvora-auth';
import type { ListParams } from 'queries';
import { useMemo } from 'react';
import type { Persisted } from 'store';
import { createElementProvider } from './createElementProvider';
import { createForkAccessor, type ReadFork } from './fork';
import { createLiveAccessors, type ListOptions, type Live, selectItem } from './live';
import { useForkedItems } from './useForkedItems';

interface ElementSpec<T> extends Live<T> {
  readonly collection: 'products' | 'recipes' | 'meals' | 'plans' | 'diets';
  readonly readFork: ReadFork;
}

/** All reads of one kind of element: its documents, the user's copies of them, and both as one. */
export function createElementAccessors<T extends { id: string }>({ readFork, ...live }: ElementSpec<T>) {
  const { collection, kind } = live;
  const { useLiveItem, useLiveList } = createLiveAccessors<T>(live);
  const select = selectItem<Persisted<T>>(`${collection}Forks`);
  const useFork = createForkAccessor<T>({ kind, select, read: readFork });
  const forks = {
    select,
    read: (id: string, providerId: string) => readFork({ params: { [`${kind}Id`]: id }, query: { providerId } }),
  };

  function useForkedList(params?: ListParams | null, options?: ListOptions) {
    const { items, error, loading } = useLiveList(params, options);
    const forked = useForkedItems(items, useGlobalUserId(), forks);
    return useMemo(() => ({ items: forked, error, loading }), [forked, error, loading]);
  }
  return {
    useRaw: useLiveItem,
    useFork,
    useForkedList,
    ...createElementProvider<T>({ kind, useRaw: useLiveItem, useFork }),
  };
}
