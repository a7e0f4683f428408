import { weakMapMemoize } from '@reduxjs/toolkit';
import { objToStringKey } from 'core';
import { EMPTY_ITEM_ID } from 'database';
import { useEffect, useMemo } from 'react';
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

/**
 * `providerId` is the user whose fork is requested: the signed-in user, or the one in the path if the page was opened
 * with another user's link. The ancestor is the element that contains this fork.
 */
interface ForkPlace {
  readonly providerId?: string;
  readonly ancestorType?: string;
  readonly ancestorId?: string;
}

export interface ForkSpec<T> {
  readonly kind: string;
  readonly select: (id?: string | null) => (state: RootState) => Persisted<T> | undefined;
  readonly read: ReadFork;
  /** Selects the document that the fork was created from, if it is in the store. */
  readonly selectDocument?: (id?: string | null) => (state: RootState) => object | undefined;
  /**
   * Returns the value by which the user's own version of an element (fork) is compared with the original in Firestore,
   * by default the time of the last change. If they differ, the fork is requested again.
   */
  readonly getVersion?: (element: object) => unknown;
}

/**
 * Creates a selector for the forks of one kind of element. It adds the default values, because the reducer stores a
 * changed child without its empty fields. It ignores removed forks, so that the user sees the original again.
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

/**
 * Whether the user's own version of an element (fork) is outdated, because the original in Firestore was changed in
 * another tab or on another device.
 */
export const isBehind = (fork?: object, document?: object) => getChangeTime(fork) < getChangeTime(document);

const RETRY_MS = 5000;

/** Returns when the account was created or last reset. Everything that was read before is outdated. */
export const useAccountStart = () => useSelector(getMyself)?.createdAt;

/**
 * Creates a hook that returns the user's own version of an element, its fork. It requests the fork if the store has
 * none, or an outdated one.
 */
export function createForkAccessor<T extends object>(spec: ForkSpec<T>) {
  const { kind, select, read, selectDocument, getVersion = getChangeTime } = spec;
  /**
   * Whether the user's own version (fork) is at least as new as the original in Firestore. It is newer after the user
   * has changed it.
   */
  const isCurrent = (fork: object | undefined, document: object) =>
    getChangeTime(fork) > getChangeTime(document) || (!!fork && getVersion(fork) === getVersion(document));

  return function useFork(id?: string | null, place: ForkPlace = {}) {
    const dispatch = useStoreDispatch();
    const item = useSelector(select(id));
    const document = useSelector((state: RootState) => selectDocument?.(id)(state));
    const accountStart = useAccountStart();
    const isOld = !!document && !isCurrent(item, document);
    const isUpToDate = isFresh(item) && !isOld;
    const { loading, error, finished, refetch } = useRead(
      isKnown(id) ? objToStringKey({ id, place, accountStart, version: document && getVersion(document) }) : undefined,
      isUpToDate,
      // If the element was changed elsewhere, a cached response would be outdated.
      ({ skip }) => {
        const params = { [`${kind}Id`]: id as string };
        return dispatch(read({ params, query: { ...place }, cache: { skip: skip || isOld } }));
      },
    );

    // Without a response, try again: screens keep showing the outdated version, without a retry button. The foods of a
    // day would then not match its total, which comes from Firestore.
    const isLeftBehind = !!item && isOld && !!error && error.status === undefined;
    useEffect(() => {
      if (!isLeftBehind) return;
      const timer = setTimeout(refetch, RETRY_MS);
      return () => clearTimeout(timer);
    }, [isLeftBehind, refetch]);

    return useMemo(
      () => ({ item, loading, error, finished: finished || isUpToDate, refetch }),
      [item, loading, error, finished, isUpToDate, refetch],
    );
  };
}
