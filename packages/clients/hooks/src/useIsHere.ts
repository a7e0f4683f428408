import { useEffect, useRef } from 'react';

/** Returns a ref that is true while the component is mounted. Check it after a request, before you navigate on. */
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
