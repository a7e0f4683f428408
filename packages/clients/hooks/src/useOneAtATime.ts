import { useCallback, useRef } from 'react';

/** Runs one action at a time: what comes meanwhile, such as the second of two quick taps, is ignored and gives null. */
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
