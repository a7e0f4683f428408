import type { KeyboardEvent } from 'react';
import { type AccessibilityRole, Platform } from 'react-native';

/** A browser leaves these keys to elements of its own, which ours are not. */
const KEYS: Readonly<Partial<Record<AccessibilityRole, string>>> = {
  link: 'Enter',
  checkbox: ' ',
  radio: ' ',
  tab: ' ',
};

/** What has to be given to something that can be pressed, for its key to do so in a browser. */
export const pressByKey = (role: AccessibilityRole) =>
  Platform.OS === 'web' &&
  role in KEYS && {
    onKeyDownCapture(event: KeyboardEvent<HTMLElement>) {
      if (event.key !== KEYS[role] || event.target !== event.currentTarget) return;
      event.preventDefault();
      if (!event.repeat) event.currentTarget.click();
    },
  };
