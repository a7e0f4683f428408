import { useEffect, useRef } from 'react';

/** Returns a ref that is true while the component is mounted. After a request, the user may have left the screen. */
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
