import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/** Without this delay, the announcement of an element that gets the focus at the same time would cut off the text. */
const DELAY_MS = 500;

/** Makes the phone's screen reader announce a text that has appeared. Browsers announce live regions by themselves. */
export function useAnnouncement(text?: string) {
  useEffect(() => {
    if (!text || Platform.OS === 'web') return;
    const say = () => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
    const timer = setTimeout(say, DELAY_MS);
    return () => clearTimeout(timer);
  }, [text]);
}
