import { weakMapMemoize } from '@reduxjs/toolkit';
import { withoutChildren } from 'calculators';
import { objToStringKey } from 'core';
import { useGlobalUserId } from 'halvora-auth';
import type { ListParams } from 'queries';
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import type { Fields, RequestFunction } from 'requests';
import { type Persisted, useRead, useStoreDispatch } from 'store';
import type { RootState } from '../../store';
import { createForkAccessor, isBehind, isFresh, type ReadFork, useAccountStart, withoutRemoved } from './fork';
import { selectItem } from './slices';
import { useForkedItems } from './useForkedItems';

interface Bit {
  readonly id: string;
  readonly previewUrl: string;
}
type Fork<T extends Bit> = T & { children?: { entities?: { recipes?: Record<string, { previewUrl?: string }> } } };

interface BitSpec {
  readonly kind: 'diet' | 'plan';
  readonly list: (args: {
    query: Fields;
    additionalPayload: Fields;
    cache: { skip: boolean };
  }) => RequestFunction<unknown>;
  readonly read: ReadFork;
}

/**
 * Returns the user's version of an element (fork) without its children. If it has no picture, uses one of its recipes.
 */
const toBit = weakMapMemoize((fork: Fork<Bit>): Bit => {
  const pictures = Object.values(fork.children?.entities?.recipes ?? {}).map(({ previewUrl }) => previewUrl);
  return { ...withoutChildren(fork), previewUrl: fork.previewUrl || pictures.find(Boolean) || '' };
});

/** Creates the hooks that read diets or plans as bits: without their children, which is enough for a card. */
export function createBitAccessors<T extends Bit>({ kind, list, read }: BitSpec) {
  const listSlice = `${kind}sBits` as const;
  const selectFork = selectItem<Persisted<Fork<T>>>(`${kind}sForks`);
  const selectForkBit = selectItem<Persisted<T>>(`${kind}ForksBits`);
  /**
   * Returns the bit of the user's fork. If the store has a fresh fork, the bit is created from that, which saves a
   * request. A newer bit in the store has priority: the element was changed in another tab or on another device.
   */
  const select = (id?: string | null) => (state: RootState) => {
    const fork = withoutRemoved(selectFork(id)(state));
    const bit = selectForkBit(id)(state);
    const isOld = isFresh(bit) && isBehind(fork, bit);
    return isFresh(fork) && !isOld ? (toBit(fork as Fork<T>) as Persisted<T>) : withoutRemoved(bit);
  };
  const forks = { kind, select, read };

  /** Returns no items if `params` is null. */
  function useBitList(params: ListParams | null) {
    const dispatch = useStoreDispatch();
    const listId = objToStringKey(params?.query ?? {});
    const known = useSelector((state: RootState) => state[listSlice].listItems[listId]);
    const byId = useSelector((state: RootState) => state[listSlice].byId) as unknown as Record<string, T>;
    const key = objToStringKey({ listId, accountStart: useAccountStart() });
    const { loading, error, refetch } = useRead(params ? key : undefined, isFresh(known), (cache) =>
      dispatch(list({ query: params?.query ?? {}, additionalPayload: { listId }, cache })),
    );
    const items = useMemo(
      () => (params && known ? known.ids.flatMap((id) => byId[id] ?? []) : []),
      [params, known, byId],
    );
    const forked = useForkedItems(items, useGlobalUserId(), forks);
    return useMemo(
      () => ({ items: forked, documents: items, error, loading, refetch }),
      [forked, items, error, loading, refetch],
    );
  }
  return { useBitList, useForkBit: createForkAccessor<T>(forks), selectForkBit: select };
}
