import { useCallback, useRef } from 'react';

/**
 * Returns a function that runs one async action at a time. It ignores calls in the meantime, such as the second of two
 * quick taps, and resolves them to null.
 */
export function useOneAtATime() {
  const running = useRef(false);
  return useCallback(async <Result>(action: () => Promise<Result>): Promise<Result | null> => {
    if (running.current) return null;
    running.current = true;
    return action().finally(() => {
      running.current = false;
    });
  }, []);
}
