import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/** Screen readers first read what has just got the focus, which would cut the text off. */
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
