import { useEffect, useState } from 'react';

/**
 * Returns `true` once `wait` milliseconds have passed, but never while `reset` is set. A reset after the wait starts it
 * again; a reset during the wait doesn't.
 */
export function useDelay(wait = 0, reset = false): boolean {
  const [passed, setPassed] = useState(false);
  const [wasReset, setWasReset] = useState(reset);
  if (reset !== wasReset) {
    setWasReset(reset);
    if (reset) setPassed(false);
  }

  useEffect(() => {
    if (passed || wait <= 0) return;
    const timer = setTimeout(setPassed, wait, true);
    return () => clearTimeout(timer);
  }, [passed, wait]);

  return wait <= 0 || (passed && !reset);
}
