import { useCallback, useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';

const SETTLE_MS = 100;

/** Scrolls a container to a position shortly after it is shown: once, or after every change with `keep`. */
export function useScroll(x?: number, y?: number, keep = false) {
  const setScrollRef = useRef<ScrollView>(null);
  const scrolled = useRef(false);

  const scrollContainer = useCallback(
    (toX = x, toY = y) => {
      if (!setScrollRef.current || (toX === undefined && toY === undefined)) return;
      setScrollRef.current.scrollTo({ x: toX ?? 0, y: toY ?? 0, animated: true });
      scrolled.current = true;
    },
    [x, y],
  );

  useEffect(() => {
    if (scrolled.current && !keep) return;
    const timer = setTimeout(() => {
      scrollContainer();
      scrolled.current = true;
    }, SETTLE_MS);
    return () => clearTimeout(timer);
  }, [scrollContainer, keep]);

  return { setScrollRef, scrollContainer };
}
