import { useEffect, useState } from 'react';

/**
 * True once `wait` milliseconds have passed, and never while `reset` holds.
 * A reset after the wait starts it again; one during the wait lets it run on.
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
