import { ElementsContext, useUniqId } from 'halvora-components';
import { useLatest } from 'hooks';
import { useCallback, useContext, useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { Animated, Platform } from 'react-native';
import { leavingPopups } from './leavingPopups';

const OPENING_DELAY_MS = 300;
const FADE_IN_MS = 230;
const FADE_OUT_MS = 100;
const STATUS_DELAY_MS = 400;
/** An iPhone says when a layer has slid out; should it ever keep silent, the next popup comes all the same. */
const SLIDE_OUT_LIMIT_MS = 1500;

/**
 * Brings a popup and takes it away, as its owner asks, and counts it among the open ones meanwhile.
 * `onStatus` is told when it has really come, or gone.
 */
export function usePopupTransition(visible: boolean, onStatus?: (shown: boolean) => void) {
  const id = useUniqId();
  const { addActivePopup, removeActivePopup } = useContext(ElementsContext);
  const [shown, setShown] = useState(false);
  const backdrop = useRef(new Animated.Value(0)).current;
  const report = useLatest(onStatus);

  // While its layer slides out, an iPhone refuses any other one, and this one, too.
  const sliding = useRef<ReturnType<typeof setTimeout>>(undefined);
  const onDismiss = useCallback(() => {
    if (!sliding.current) return;
    clearTimeout(sliding.current);
    sliding.current = undefined;
    leavingPopups.remove(id);
  }, [id]);

  // Cleaning up comes before all else: of two popups that change places, the one that goes is known in time.
  useLayoutEffect(() => {
    if (!visible) return;
    if (!sliding.current) leavingPopups.remove(id);
    return () => leavingPopups.add(id);
  }, [visible, id]);
  const isFree = useSyncExternalStore(leavingPopups.subscribe, leavingPopups.isEmpty);
  useLayoutEffect(() => {
    if (visible && isFree && leavingPopups.isEmpty()) setShown(true);
  }, [visible, isFree]);
  const isWaiting = visible && !shown && !isFree;
  useLayoutEffect(() => (isWaiting ? leavingPopups.await() : undefined), [isWaiting]);

  useEffect(() => {
    if (!shown) return;
    const fade = visible
      ? Animated.timing(backdrop, { toValue: 1, delay: OPENING_DELAY_MS, duration: FADE_IN_MS, useNativeDriver: false })
      : Animated.timing(backdrop, { toValue: 0, duration: FADE_OUT_MS, useNativeDriver: false });
    fade.start(({ finished }) => {
      if (!finished || visible) return;
      setShown(false);
      if (Platform.OS === 'ios') sliding.current = setTimeout(onDismiss, SLIDE_OUT_LIMIT_MS);
    });
    return () => fade.stop();
  }, [visible, shown, backdrop, onDismiss]);

  useEffect(() => {
    if (shown) addActivePopup(id);
    if (shown !== visible) return;
    const timer = setTimeout(() => {
      report.current?.(shown);
      if (shown) return;
      removeActivePopup(id);
      if (!sliding.current) leavingPopups.remove(id);
    }, STATUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [visible, shown, report, id, addActivePopup, removeActivePopup]);

  useLayoutEffect(
    () => () => {
      clearTimeout(sliding.current);
      removeActivePopup(id);
      leavingPopups.remove(id);
    },
    [id, removeActivePopup],
  );

  return { shown, backdrop, onDismiss };
}
