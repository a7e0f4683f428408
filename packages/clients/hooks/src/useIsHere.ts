import { useEffect, useRef } from 'react';

/** Whether the user is still on the screen, for what leads on after a request. */
export function useIsHere() {
  const isHere = useRef(true);
  useEffect(() => {
    isHere.current = true;
    return () => {
      isHere.current = false;
    };
  }, []);
  return isHere;
}
