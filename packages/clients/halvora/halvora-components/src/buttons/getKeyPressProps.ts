import type { KeyboardEvent } from 'react';
import { type AccessibilityRole, Platform } from 'react-native';

/** The key that presses an element of each role. Browsers only handle it for native elements such as `<a>`. */
const KEYS: Readonly<Partial<Record<AccessibilityRole, string>>> = {
  link: 'Enter',
  checkbox: ' ',
  radio: ' ',
  tab: ' ',
};

/** Returns the props that let the keyboard press an element of this role in browsers, and `false` on phones. */
export const getKeyPressProps = (role: AccessibilityRole) =>
  Platform.OS === 'web' &&
  role in KEYS && {
    onKeyDownCapture(event: KeyboardEvent<HTMLElement>) {
      if (event.key !== KEYS[role] || event.target !== event.currentTarget) return;
      event.preventDefault();
      if (!event.repeat) event.currentTarget.click();
    },
  };
