import { useEventEmitters } from 'halvora-elements';
import { useFocused } from 'hooks';
import { useEffect, useMemo, useState } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { useStoreDispatch } from 'store';
import type { RootState } from '../../store';
import { type ForkSpec, getChangeTime, isBehind, isFresh } from './fork';
import { EMITTER_ELEMENT_EDITED, EMITTER_ELEMENTS_CHANGED } from './vocabulary';

const getVersion = (item: { id: string }) => `${item.id} ${getChangeTime(item)}`;

/**
 * Replaces the items of a list with the user's own versions of them (forks). Missing or outdated forks are requested
 * one after another.
 */
export function useForkedItems<T extends { id: string }>(
  items: readonly T[],
  providerId: string | null,
  { kind, select, read }: ForkSpec<T>,
) {
  const dispatch = useStoreDispatch();
  const isFocused = useFocused();
  const forks = useSelector((state: RootState) => items.map(({ id }) => select(id)(state)), shallowEqual);
  const [tried, setTried] = useState<ReadonlySet<string>>(new Set());
  const next = items.find((item, i) => {
    return !tried.has(getVersion(item)) && (!isFresh(forks[i]) || isBehind(forks[i], item));
  });
  const tryAgain = () => setTried((before) => (before.size ? new Set() : before));
  useEffect(tryAgain, [items]);
  useEventEmitters(EMITTER_ELEMENT_EDITED, tryAgain);
  useEventEmitters(EMITTER_ELEMENTS_CHANGED, tryAgain);
  const nextId = next?.id;
  const nextVersion = next && getVersion(next);

  useEffect(() => {
    if (!nextId || !nextVersion || !providerId || !isFocused) return;
    let isWanted = true;
    const markTried = () => isWanted && setTried((before) => new Set(before).add(nextVersion));
    const place = { params: { [`${kind}Id`]: nextId }, query: { providerId } };
    // After a failure, go on with the next item. This one has to wait for the next list, for example of another search.
    dispatch(read({ ...place, cache: { skip: true } })).then(markTried, markTried);
    return () => {
      isWanted = false;
    };
  }, [nextId, nextVersion, providerId, isFocused, dispatch, kind, read]);

  return useMemo(() => items.map((item, i) => forks[i] ?? item), [items, forks]);
}
