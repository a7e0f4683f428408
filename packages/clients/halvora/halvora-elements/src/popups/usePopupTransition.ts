import { openPopups, useUniqId } from 'halvora-components';
import { useLatest } from 'hooks';
import { useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { Animated, Platform } from 'react-native';

const FADE_IN = { toValue: 1, delay: 300, duration: 230, useNativeDriver: false };
const FADE_OUT = { toValue: 0, duration: 100, useNativeDriver: false };
const STATUS_DELAY_MS = 400;
/** The same delay in browsers if another popup is waiting. What the user types until then is lost. */
const HANDOVER_MS = 50;
/** How long the next popup waits for iOS to report that a modal was dismissed (`onDismiss`). */
const SLIDE_OUT_LIMIT_MS = 1500;
/** How long the next popup waits if the previous one was unmounted, because iOS then reports no dismissal. */
const SLIDE_OUT_MS = 600;

/**
 * Opens and closes a popup as `visible` changes. If another popup is still closing, waits for that before it opens this
 * one. Calls `onStatus` when the popup has finished opening or closing. While `isHandingOver`, the popup has to disappear
 * without an animation.
 */
export function usePopupTransition(visible: boolean, onStatus?: (shown: boolean) => void) {
  const id = useUniqId();
  const shown = useSyncExternalStore(openPopups.subscribe, () => openPopups.isShown(id));
  const isAwaited = useSyncExternalStore(openPopups.subscribe, openPopups.isAwaited);
  const backdrop = useRef(new Animated.Value(0)).current;
  const report = useLatest(onStatus);

  // Until iOS has dismissed a modal, it can't show another one, or the same one again. Each popup therefore has a
  // second entry in `openPopups`, `layer`, which makes all popups wait until then.
  const layer = useUniqId();
  const limit = useRef<ReturnType<typeof setTimeout>>(undefined);
  const onDismiss = () => openPopups.remove(layer);

  // React cleans up all layout effects before it runs the next ones. So when one popup replaces another, the old one is
  // closed before the new one opens.
  useLayoutEffect(() => {
    if (!visible) return;
    openPopups.open(id);
    return () => openPopups.close(id);
  }, [visible, id]);

  // The next two effects remove a closed popup from `openPopups` after a delay. `useLayoutEffect` cancels this at once
  // when the popup is opened again; with `useEffect`, the open popup could be removed.
  useLayoutEffect(() => {
    if (!shown) return;
    const fade = Animated.timing(backdrop, visible ? FADE_IN : FADE_OUT);
    fade.start(({ finished }) => {
      if (!finished || visible) return;
      openPopups.set(id, 'leaving');
      if (Platform.OS !== 'ios') return;
      openPopups.set(layer, 'sliding');
      clearTimeout(limit.current);
      limit.current = setTimeout(() => openPopups.remove(layer), SLIDE_OUT_LIMIT_MS);
    });
    return () => fade.stop();
  }, [visible, shown, backdrop, id, layer]);

  useLayoutEffect(() => {
    if (shown !== visible) return;
    const delay = Platform.OS === 'web' && openPopups.isAwaited() ? HANDOVER_MS : STATUS_DELAY_MS;
    const timer = setTimeout(() => {
      report.current?.(shown);
      if (!shown) openPopups.remove(id);
    }, delay);
    return () => clearTimeout(timer);
  }, [visible, shown, report, id]);

  useLayoutEffect(
    () => () => {
      openPopups.remove(id);
      setTimeout(openPopups.remove, SLIDE_OUT_MS, layer);
    },
    [id, layer],
  );

  return { shown, backdrop, onDismiss, isHandingOver: Platform.OS === 'web' && !shown && isAwaited };
}
