import { useState } from 'react';
import { shallowEqual } from 'react-redux';

/**
 * Adds `items` to the previous pages, or replaces these if `isContinued` is false. Updates known items in place. While
 * `isPrevious` is true, `items` are still those of the previous page, and nothing changes.
 */
export function useCumulativeList<T extends { id: string }>(
  items: readonly T[],
  isContinued: boolean,
  isPrevious = false,
): readonly T[] {
  const [state, setState] = useState({ items, isContinued, shown: items });
  if (isPrevious || (isContinued === state.isContinued && shallowEqual(state.items, items))) return state.shown;
  const next = new Map(items.map((item) => [item.id, item]));
  const known = state.shown.map((item) => next.get(item.id) ?? item);
  const ids = new Set(known.map(({ id }) => id));
  const shown = isContinued ? [...known, ...items.filter(({ id }) => !ids.has(id))] : items;
  setState({ items, isContinued, shown });
  return shown;
}
