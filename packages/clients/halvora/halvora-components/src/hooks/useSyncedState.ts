import { useCallback, useState } from 'react';

/**
 * Keeps a local copy of a parent's value. The copy can be changed, and is replaced when the parent's value changes. If
 * that value is a new object on every render, pass a `source`: only a change of `source` then replaces the copy.
 */
export function useSyncedState<T>(value: T, source: unknown = value): [T, (value: T) => void] {
  const [copy, setCopy] = useState({ value, source });
  if (copy.source !== source) setCopy({ value, source });
  const move = useCallback((next: T) => setCopy((current) => ({ ...current, value: next })), []);
  return [copy.value, move];
}
