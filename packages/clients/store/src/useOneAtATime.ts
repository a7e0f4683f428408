import { useCallback, useRef } from 'react';

/** Runs one action at a time: what comes meanwhile, such as the second of two quick taps, is ignored. */
export function useOneAtATime() {
  const running = useRef(false);
  return useCallback(async (action: () => Promise<unknown>) => {
    if (running.current) return;
    running.current = true;
    await action().finally(() => {
      running.current = false;
    });
  }, []);
}
