import { useEffect, useRef } from 'react';

/** The value of the previous render; at the first one the current one. */
export function usePrevious<T>(value: T): T {
  const previous = useRef(value);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
}
