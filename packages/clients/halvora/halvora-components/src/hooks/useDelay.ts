import { useEffect, useState } from 'react';

/**
 * Returns whether `wait` milliseconds have passed and `reset` isn't set. Setting `reset` starts a new wait if the first
 * one is over, but doesn't extend one that is still running.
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
