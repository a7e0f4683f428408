import { useLayoutEffect, useRef } from 'react';

/**
 * The value of the latest render, for effects that read it without running anew for it.
 * (An effect event would do, but in memoised components React 19.2 keeps the first one for ever.)
 */
export function useLatest<T>(value: T) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
