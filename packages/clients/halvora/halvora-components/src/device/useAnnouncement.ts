import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/** What gets the focus together with the text is read first, and would cut it off. */
const DELAY_MS = 500;

/** Has the phone's screen reader say a text that has come up. Browsers do so by themselves. */
export function useAnnouncement(text?: string) {
  useEffect(() => {
    if (!text || Platform.OS === 'web') return;
    const say = () => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
    const timer = setTimeout(say, DELAY_MS);
    return () => clearTimeout(timer);
  }, [text]);
}
