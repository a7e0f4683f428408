import { useCallback, useEffect, useRef } from 'react';
import { Platform, type ScrollView } from 'react-native';
import { useRightToLeft } from '../styles/direction';

const SETTLE_MS = 100;

/** Scrolls a container to a position shortly after it is shown: once, or after every change with `keep`. */
export function useScroll(x?: number, y?: number, keep = false) {
  const setScrollRef = useRef<ScrollView>(null);
  const scrolled = useRef(false);
  // A browser counts from the right there, with numbers below zero.
  const forward = useRightToLeft() && Platform.OS === 'web' ? -1 : 1;

  const scrollContainer = useCallback(
    (toX = x, toY = y) => {
      if (!setScrollRef.current || (toX === undefined && toY === undefined)) return;
      setScrollRef.current.scrollTo({ x: forward * (toX ?? 0), y: toY ?? 0, animated: true });
      scrolled.current = true;
    },
    [x, y, forward],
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
