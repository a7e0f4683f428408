import { useLatest } from 'hooks';
import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing, PanResponder, Platform } from 'react-native';
import { useReducedMotion } from '../device/useReducedMotion';
import { useRightToLeft } from '../styles/direction';
import { NATIVE_DRIVER } from '../styles/nativeDriver';

const SLIDE_MS = 260;
/** How far a finger moves sideways before it drags the pages, in points. */
const DRAG_START = 8;
/** How fast a finger has to leave to turn the page, in points a millisecond. */
const FLICK = 0.3;
/** What a drag beyond the first or the last page still moves. */
const RESISTANCE = 0.3;

interface PagerOptions {
  count: number;
  /** The page shown at first; another one is moved to. */
  index: number;
  /** Of one page, in points. */
  width: number;
  canDrag: boolean;
  /** Told when a page has come to rest. */
  onRest?: (page: number) => void;
}

/** After a drag by mouse a browser also reports a click on what was dragged. */
function dropClick() {
  if (Platform.OS !== 'web') return;
  const drop = (event: Event) => event.stopPropagation();
  window.addEventListener('click', drop, true);
  setTimeout(() => window.removeEventListener('click', drop, true));
}

/** The moves of a row of pages, by hand and by call. */
export function usePager({ count, index, width, canDrag, onRest }: PagerOptions) {
  const [page, setPage] = useState(index);
  const position = useRef(new Animated.Value(index)).current;
  const forward = useRightToLeft() ? 1 : -1;
  const reduced = useReducedMotion();

  const moveTo = (to: number, animated = true) => {
    const next = Math.max(0, Math.min(to, count - 1));
    setPage(next);
    Animated.timing(position, {
      toValue: next,
      duration: animated && !reduced ? SLIDE_MS : 0,
      easing: Easing.bezier(0.2, 0, 0, 1),
      useNativeDriver: NATIVE_DRIVER,
    }).start(({ finished }) => {
      if (finished) latest.current.onRest?.(next);
    });
  };

  const latest = useLatest({ page, moveTo, onRest });

  useEffect(() => {
    if (index !== latest.current.page) latest.current.moveTo(index);
  }, [latest, index]);

  useEffect(() => {
    if (count && latest.current.page >= count) latest.current.moveTo(count - 1);
  }, [latest, count]);

  const { panHandlers } = useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: (_, { dx, dy }) =>
          canDrag && Math.abs(dx) > DRAG_START && Math.abs(dx) > 2 * Math.abs(dy),
        onPanResponderTerminationRequest: () => false,
        onPanResponderMove: (_, { dx }) => {
          const to = latest.current.page + (forward * dx) / width;
          const edge = Math.max(0, Math.min(to, count - 1));
          position.setValue(edge + (to - edge) * RESISTANCE);
        },
        onPanResponderRelease: (_, { dx, vx }) => {
          // Who flicks back what was dragged a little wants the same page again, not the one before it.
          const flicked = vx * dx > 0 ? Math.sign(vx) : 0;
          const turned = Math.abs(vx) > FLICK ? flicked : Math.round(dx / width);
          latest.current.moveTo(latest.current.page + forward * turned);
          dropClick();
        },
        onPanResponderTerminate: () => latest.current.moveTo(latest.current.page),
      }),
    [canDrag, count, width, forward, position, latest],
  );

  const [handle] = useState(() => ({
    scrollToIndex: (target: { index: number; animated?: boolean }) =>
      latest.current.moveTo(target.index, target.animated),
    scrollToNext: () => latest.current.moveTo(latest.current.page + 1),
    scrollToPrev: () => latest.current.moveTo(latest.current.page - 1),
  }));

  return { page, handle, panHandlers, shift: Animated.multiply(position, forward * width) };
}

/** Moves the pages by call. */
export type SwipeableHandle = ReturnType<typeof usePager>['handle'];
