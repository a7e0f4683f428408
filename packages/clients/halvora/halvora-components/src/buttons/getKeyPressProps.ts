import type { KeyboardEvent } from 'react';
import { type AccessibilityRole, Platform } from 'react-native';

/** The key that presses a control of each role. Browsers handle these keys only for native elements such as `<a>`. */
const KEYS: Readonly<Partial<Record<AccessibilityRole, string>>> = {
  link: 'Enter',
  checkbox: ' ',
  radio: ' ',
  tab: ' ',
};

/** Returns the props that let the keyboard press a control of this role, or `false` if it needs none. */
export const getKeyPressProps = (role: AccessibilityRole) =>
  Platform.OS === 'web' &&
  role in KEYS && {
    onKeyDownCapture(event: KeyboardEvent<HTMLElement>) {
      if (event.key !== KEYS[role] || event.target !== event.currentTarget) return;
      event.preventDefault();
      if (!event.repeat) event.currentTarget.click();
    },
  };
