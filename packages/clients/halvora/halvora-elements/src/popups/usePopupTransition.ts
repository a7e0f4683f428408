import { openPopups, useUniqId } from 'halvora-components';
import { useLatest } from 'hooks';
import { useCallback, useEffect, useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { Animated, Platform } from 'react-native';

const OPENING_DELAY_MS = 300;
const FADE_IN_MS = 230;
const FADE_OUT_MS = 100;
const STATUS_DELAY_MS = 400;
/** An iPhone says when a layer has slid out; should it ever keep silent, the next popup comes all the same. */
const SLIDE_OUT_LIMIT_MS = 1500;

/**
 * Brings a popup and takes it away, as its owner asks and the other popups allow.
 * `onStatus` is told when it has really come, or gone.
 */
export function usePopupTransition(visible: boolean, onStatus?: (shown: boolean) => void) {
  const id = useUniqId();
  const shown = useSyncExternalStore(openPopups.subscribe, () => openPopups.isShown(id));
  const backdrop = useRef(new Animated.Value(0)).current;
  const report = useLatest(onStatus);

  // While its layer slides out, an iPhone refuses any other one, and this one, too.
  const layer = useUniqId();
  const slideOut = useRef<ReturnType<typeof setTimeout>>(undefined);
  const onDismiss = useCallback(() => {
    clearTimeout(slideOut.current);
    openPopups.remove(layer);
  }, [layer]);

  // Cleaning up comes before all else: of two popups that change places, the one that goes is known in time.
  useLayoutEffect(() => {
    if (!visible) return;
    openPopups.open(id);
    return () => openPopups.close(id);
  }, [visible, id]);

  useEffect(() => {
    if (!shown) return;
    const fade = visible
      ? Animated.timing(backdrop, { toValue: 1, delay: OPENING_DELAY_MS, duration: FADE_IN_MS, useNativeDriver: false })
      : Animated.timing(backdrop, { toValue: 0, duration: FADE_OUT_MS, useNativeDriver: false });
    fade.start(({ finished }) => {
      if (!finished || visible) return;
      openPopups.set(id, 'leaving');
      if (Platform.OS !== 'ios') return;
      openPopups.set(layer, 'sliding');
      slideOut.current = setTimeout(onDismiss, SLIDE_OUT_LIMIT_MS);
    });
    return () => fade.stop();
  }, [visible, shown, backdrop, id, layer, onDismiss]);

  useEffect(() => {
    if (shown !== visible) return;
    const timer = setTimeout(() => {
      report.current?.(shown);
      if (!shown) openPopups.remove(id);
    }, STATUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [visible, shown, report, id]);

  useLayoutEffect(
    () => () => {
      openPopups.remove(id);
      onDismiss();
    },
    [id, onDismiss],
  );

  return { shown, backdrop, onDismiss };
}
