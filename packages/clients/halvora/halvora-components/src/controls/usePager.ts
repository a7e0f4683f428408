import { useLatest } from 'hooks';
import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, Easing, PanResponder, Platform } from 'react-native';
import { useReducedMotion } from '../device/useReducedMotion';
import { useRightToLeft } from '../styles/direction';
import { NATIVE_DRIVER } from '../styles/nativeDriver';

const SLIDE_MS = 260;
/** The horizontal distance in points after which a touch drags the pages. */
const DRAG_THRESHOLD = 8;
/** If the finger is faster than this on release, even a short drag turns the page. In points per millisecond. */
const FLICK_SPEED = 0.3;
/** When the user drags beyond the first or the last page, the pages move by this fraction of the distance. */
const RESISTANCE = 0.3;

interface PagerOptions {
  count: number;
  index: number;
  width: number;
  canDrag: boolean;
  /** Called with the index of a page once it has slid into place. */
  onRest?: (page: number) => void;
}

/** Stops the click that browsers send after a drag with the mouse. It would press whatever is under the pointer. */
function suppressClick() {
  if (Platform.OS !== 'web') return;
  const drop = (event: Event) => {
    event.preventDefault(); // browsers would open a link
    event.stopPropagation();
  };
  window.addEventListener('click', drop, true);
  setTimeout(() => window.removeEventListener('click', drop, true));
}

/** Turns the pages of a carousel when the user swipes, or when code calls the functions of the returned `handle`. */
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
          canDrag && Math.abs(dx) > DRAG_THRESHOLD && Math.abs(dx) > 2 * Math.abs(dy),
        onPanResponderTerminationRequest: () => false,
        onPanResponderMove: (_, { dx }) => {
          const to = latest.current.page + (forward * dx) / width;
          const edge = Math.max(0, Math.min(to, count - 1));
          position.setValue(edge + (to - edge) * RESISTANCE);
        },
        onPanResponderRelease: (_, { dx, vx }) => {
          // If the user drags the page to one side and then flicks it back, stay on it. Don't turn to the page on the
          // other side.
          const flicked = vx * dx > 0 ? Math.sign(vx) : 0;
          const turned = Math.abs(vx) > FLICK_SPEED ? flicked : Math.round(dx / width);
          latest.current.moveTo(latest.current.page + forward * turned);
          suppressClick();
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

/** Turns the pages of a `Swipeable` from code. */
export type SwipeableHandle = ReturnType<typeof usePager>['handle'];
