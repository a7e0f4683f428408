import { useLayoutEffect, useRef } from 'react';

/**
 * Returns a ref to the value of the latest render. Effects and callbacks can read it without having it as a dependency.
 * (React's `useEffectEvent` would do the same, but in memoized components React 19.2 keeps calling the first function.)
 */
export function useLatest<T>(value: T) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
