import { useEffect, useRef } from 'react';

/** Returns a ref that is true while the component is mounted. Check it after a request, before you navigate on. */
export function useIsMounted() {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
