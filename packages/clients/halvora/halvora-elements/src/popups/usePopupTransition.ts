import { ElementsContext, useUniqId } from 'halvora-components';
import { useContext, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { useLatest } from 'store';

const OPENING_DELAY_MS = 300;
const FADE_IN_MS = 230;
const FADE_OUT_MS = 100;
const STATUS_DELAY_MS = 400;

/**
 * Brings a popup and takes it away, as its owner asks, and counts it among the open ones meanwhile.
 * `onStatus` is told when it has really come, or gone.
 */
export function usePopupTransition(visible: boolean, onStatus?: (shown: boolean) => void) {
  const id = useUniqId();
  const { addActivePopup, removeActivePopup } = useContext(ElementsContext);
  const [shown, setShown] = useState(visible);
  const backdrop = useRef(new Animated.Value(0)).current;
  const report = useLatest(onStatus);
  if (visible && !shown) setShown(true);

  useEffect(() => {
    if (!shown) return;
    const fade = visible
      ? Animated.timing(backdrop, { toValue: 1, delay: OPENING_DELAY_MS, duration: FADE_IN_MS, useNativeDriver: false })
      : Animated.timing(backdrop, { toValue: 0, duration: FADE_OUT_MS, useNativeDriver: false });
    fade.start(({ finished }) => {
      if (finished && !visible) setShown(false);
    });
    return () => fade.stop();
  }, [visible, shown, backdrop]);

  useEffect(() => {
    if (shown) addActivePopup(id);
    const timer = setTimeout(() => {
      report.current?.(shown);
      if (!shown) removeActivePopup(id);
    }, STATUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [shown, report, id, addActivePopup, removeActivePopup]);

  useEffect(() => () => removeActivePopup(id), [id, removeActivePopup]);

  return { shown, backdrop };
}
