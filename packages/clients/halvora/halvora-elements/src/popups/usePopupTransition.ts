import { openPopups, useUniqId } from 'halvora-components';
import { useLatest } from 'hooks';
import { useLayoutEffect, useRef, useSyncExternalStore } from 'react';
import { Animated, Platform } from 'react-native';

const FADE_IN = { toValue: 1, delay: 300, duration: 230, useNativeDriver: false };
const FADE_OUT = { toValue: 0, duration: 100, useNativeDriver: false };
const STATUS_DELAY_MS = 400;
/** An iPhone says when a layer has slid out; should it ever keep silent, the next popup comes all the same. */
const SLIDE_OUT_LIMIT_MS = 1500;
/** It says nothing once the popup is no longer rendered, as when one for something else takes its place. */
const SLIDE_OUT_MS = 600;

/**
 * Brings a popup and takes it away, as its owner asks and the other popups allow.
 * `onStatus` is called when it has really come, or gone.
 */
export function usePopupTransition(visible: boolean, onStatus?: (shown: boolean) => void) {
  const id = useUniqId();
  const shown = useSyncExternalStore(openPopups.subscribe, () => openPopups.isShown(id));
  const backdrop = useRef(new Animated.Value(0)).current;
  const report = useLatest(onStatus);

  // While its layer slides out, an iPhone refuses any other one, and this one, too.
  const layer = useUniqId();
  const limit = useRef<ReturnType<typeof setTimeout>>(undefined);
  const onDismiss = () => openPopups.remove(layer);

  // Cleaning up comes before all else: of two popups that change places, the one that goes is known in time.
  useLayoutEffect(() => {
    if (!visible) return;
    openPopups.open(id);
    return () => openPopups.close(id);
  }, [visible, id]);

  // These, too, end with the render that ends their cause: a late timer would take away what has just come back.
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
    const timer = setTimeout(() => {
      report.current?.(shown);
      if (!shown) openPopups.remove(id);
    }, STATUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [visible, shown, report, id]);

  useLayoutEffect(
    () => () => {
      openPopups.remove(id);
      setTimeout(openPopups.remove, SLIDE_OUT_MS, layer);
    },
    [id, layer],
  );

  return { shown, backdrop, onDismiss };
}
