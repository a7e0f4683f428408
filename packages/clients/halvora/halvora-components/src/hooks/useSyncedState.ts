import { useCallback, useState } from 'react';

/**
 * Keeps a local copy of a parent's value. The copy can be changed, and is replaced when the parent's value changes. If
 * the parent creates an equal value on every render, pass a `source`: the copy is then only replaced when that changes.
 */
export function useSyncedState<T>(value: T, source: unknown = value): [T, (value: T) => void] {
  const [copy, setCopy] = useState({ value, source });
  if (copy.source !== source) setCopy({ value, source });
  const move = useCallback((next: T) => setCopy((current) => ({ ...current, value: next })), []);
  return [copy.value, move];
}
