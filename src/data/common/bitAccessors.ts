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
import { createForkAccessor, isBehind, isFresh, type ReadFork, useBeginning, withoutRemoved } from './fork';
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

/** The bit of a fork, with a picture of one of its recipes when it has none of its own. */
const toBit = weakMapMemoize((fork: Fork<Bit>): Bit => {
  const pictures = Object.values(fork.children?.entities?.recipes ?? {}).map(({ previewUrl }) => previewUrl);
  return { ...withoutChildren(fork), previewUrl: fork.previewUrl || pictures.find(Boolean) || '' };
});

/** The bits that cards of diets and plans show, by list and one by one. */
export function createBitAccessors<T extends Bit>({ kind, list, read }: BitSpec) {
  const listSlice = `${kind}sBits` as const;
  const selectFork = selectItem<Persisted<Fork<T>>>(`${kind}sForks`);
  const selectForkBit = selectItem<Persisted<T>>(`${kind}ForksBits`);
  /** A fresh fork saves the request, unless a bit that came later tells of a change elsewhere. */
  const select = (id?: string | null) => (state: RootState) => {
    const fork = withoutRemoved(selectFork(id)(state));
    const bit = selectForkBit(id)(state);
    const isOld = isFresh(bit) && isBehind(fork, bit);
    return isFresh(fork) && !isOld ? (toBit(fork as Fork<T>) as Persisted<T>) : withoutRemoved(bit);
  };
  const forks = { kind, select, read };

  /** Without parameters there is no list. */
  function useBitList(params: ListParams | null) {
    const dispatch = useStoreDispatch();
    const listId = objToStringKey(params?.query ?? {});
    const known = useSelector((state: RootState) => state[listSlice].listItems[listId]);
    const byId = useSelector((state: RootState) => state[listSlice].byId) as unknown as Record<string, T>;
    const key = objToStringKey({ listId, beginning: useBeginning() });
    const { loading, error, refetch } = useRead(params ? key : undefined, isFresh(known), (cache) =>
      dispatch(list({ query: params?.query ?? {}, additionalPayload: { listId }, cache })),
    );
    const items = useMemo(
      () => (params && known ? known.ids.flatMap((id) => byId[id] ?? []) : []),
      [params, known, byId],
    );
    const forked = useForkedItems(items, useGlobalUserId(), forks);
    return useMemo(() => ({ items: forked, error, loading, refetch }), [forked, error, loading, refetch]);
  }
  return { useBitList, useForkBit: createForkAccessor<T>(forks), selectForkBit: select };
}
