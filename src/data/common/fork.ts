import { weakMapMemoize } from '@reduxjs/toolkit';
import { objToStringKey } from 'core';
import { EMPTY_ITEM_ID } from 'database';
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import type { Fields, RequestFunction } from 'requests';
import { type Persisted, persistItemExpired, useRead, useStoreDispatch } from 'store';
import type { RootState } from '../../store';
import { FORK_TTL } from '../../store/forks';
import { getMyself } from '../../store/users';
import { type SliceName, selectItem } from './slices';

export type ReadFork = (args: {
  params: Record<string, string>;
  query: Fields;
  cache?: { skip: boolean };
}) => RequestFunction<unknown>;

/** Whose fork is meant, and in which container it stands. */
interface ForkPlace {
  readonly providerId?: string;
  readonly ancestorType?: string;
  readonly ancestorId?: string;
}

/** Where the forks of a kind are. */
export interface ForkSpec<T> {
  readonly kind: string;
  readonly select: (id?: string | null) => (state: RootState) => Persisted<T> | undefined;
  readonly read: ReadFork;
  /** The document that the fork was made of, as far as the store follows it. */
  readonly selectDocument?: (id?: string | null) => (state: RootState) => object | undefined;
  /** What differs between two states of an element; by default the time of the last change. */
  readonly getVersion?: (element: object) => unknown;
}

/**
 * The forks of a kind, complete: those whose children have changed are stored without what is empty.
 * One that the user has removed counts as none: it has given way to what it was made of.
 */
export function selectFork<T extends { id: string }>(name: SliceName, prepare: (fork: object) => T) {
  const select = selectItem<Persisted<T>>(name);
  const complete = weakMapMemoize((fork: object) => prepare(fork) as Persisted<T>);
  return (id?: string | null) => (state: RootState) => {
    const fork = withoutRemoved(select(id)(state));
    return fork && complete(fork);
  };
}

export const withoutRemoved = <T extends object>(fork?: T) =>
  (fork as { deleted?: boolean } | undefined)?.deleted ? undefined : fork;

const isKnown = (id?: string | null): id is string => !!id && id !== EMPTY_ITEM_ID;

export const isFresh = (fork?: { persist?: number }) => !!fork && !persistItemExpired(fork, FORK_TTL);

export const getChangeTime = (element?: object) => (element as { updatedAt?: number } | undefined)?.updatedAt ?? 0;

/** Whether the document tells of a change that the fork lacks: one made in another tab, or on another device. */
export const isBehind = (fork?: object, document?: object) => getChangeTime(fork) < getChangeTime(document);

/** When the account was made or last reset: what was read before that is out of date. */
export const useBeginning = () => useSelector(getMyself)?.createdAt;

/** The user's fork of an element: from the store, or read when that has none, an old one, or one that lacks a change. */
export function createForkAccessor<T extends object>(spec: ForkSpec<T>) {
  const { kind, select, read, selectDocument, getVersion = getChangeTime } = spec;
  /** One that was changed here is ahead of the document for a moment. */
  const isCurrent = (fork: object | undefined, document: object) =>
    getChangeTime(fork) > getChangeTime(document) || (!!fork && getVersion(fork) === getVersion(document));

  return function useFork(id?: string | null, place: ForkPlace = {}) {
    const dispatch = useStoreDispatch();
    const item = useSelector(select(id));
    const document = useSelector((state: RootState) => selectDocument?.(id)(state));
    const beginning = useBeginning();
    const isOld = !!document && !isCurrent(item, document);
    const isUpToDate = isFresh(item) && !isOld;
    const { loading, error, finished, refetch } = useRead(
      isKnown(id) ? objToStringKey({ id, place, beginning, version: document && getVersion(document) }) : undefined,
      isUpToDate,
      // What must have caught up with a change elsewhere is not to come from a cache.
      ({ skip }) => {
        const params = { [`${kind}Id`]: id as string };
        return dispatch(read({ params, query: { ...place }, cache: { skip: skip || isOld } }));
      },
    );
    return useMemo(
      () => ({ item, loading, error, finished: finished || isUpToDate, refetch }),
      [item, loading, error, finished, isUpToDate, refetch],
    );
  };
}
