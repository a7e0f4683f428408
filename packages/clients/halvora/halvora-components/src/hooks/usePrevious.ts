import { useEffect, useRef } from 'react';

/** Returns the value of the previous render. On the first render, returns the current value. */
export function usePrevious<T>(value: T): T {
  const previous = useRef(value);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
}
