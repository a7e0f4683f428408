import { useCallback, useState } from 'react';

/**
 * A local copy of an owner's value: it moves on its own, and falls in line again whenever the owner's value changes,
 * or the `source` that this value was taken from.
 */
export function useFollowing<T>(value: T, source: unknown = value): [T, (value: T) => void] {
  const [copy, setCopy] = useState({ value, source });
  if (copy.source !== source) setCopy({ value, source });
  const move = useCallback((next: T) => setCopy((current) => ({ ...current, value: next })), []);
  return [copy.value, move];
}
