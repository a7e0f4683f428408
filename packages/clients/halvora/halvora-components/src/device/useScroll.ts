import { useCallback, useEffect, useRef } from 'react';
import { Platform, type ScrollView, type View } from 'react-native';
import { useRightToLeft } from '../styles/direction';

const SETTLE_MS = 100;

/**
 * In right-to-left layouts, scrolls to an offset from the right edge. iOS takes this offset as it is, browsers take it
 * as a negative number, and Android takes the offset from the left edge instead.
 */
function scrollFromRight(scroller: ScrollView, x: number, scroll: (x: number) => void) {
  if (Platform.OS !== 'android') return scroll(Platform.OS === 'web' ? -x : x);
  // React Native's type definitions lack `getInnerViewRef`.
  const content = (scroller as unknown as { getInnerViewRef: () => View | null }).getInnerViewRef();
  scroller
    .getNativeScrollRef()
    ?.measure((_x, _y, width) => content?.measure((_left, _top, whole) => scroll(Math.max(0, whole - width - x))));
}

/** Scrolls a container to `x` and `y` after it is mounted and, with `keep`, whenever `x` or `y` changes. */
export function useScroll(x?: number, y?: number, keep = false) {
  const setScrollRef = useRef<ScrollView>(null);
  const scrolled = useRef(false);
  const isRightToLeft = useRightToLeft();

  const scrollContainer = useCallback(
    (toX = x, toY = y) => {
      const scroller = setScrollRef.current;
      if (!scroller || (toX === undefined && toY === undefined)) return;
      const scroll = (left: number) => scroller.scrollTo({ x: left, y: toY ?? 0, animated: true });
      if (isRightToLeft && toX !== undefined) scrollFromRight(scroller, toX, scroll);
      else scroll(toX ?? 0);
      scrolled.current = true;
    },
    [x, y, isRightToLeft],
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
