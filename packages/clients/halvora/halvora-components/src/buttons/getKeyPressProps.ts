import type { KeyboardEvent } from 'react';
import { type AccessibilityRole, Platform } from 'react-native';

/** The key that presses a control of each role. Browsers handle these keys only for native elements such as `<a>`. */
const KEYS: Readonly<Partial<Record<AccessibilityRole, string>>> = {
  link: 'Enter',
  checkbox: ' ',
  radio: ' ',
  tab: ' ',
};

const ARROWS: Readonly<Record<string, number>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** Moves the focus to another tab or radio button of the group. Screen readers tell users to press the arrow keys. */
function moveFocus(control: HTMLElement, role: AccessibilityRole, key: string) {
  const group = control.closest('[role=tablist], [role=radiogroup]');
  const controls = [...(group?.querySelectorAll<HTMLElement>(`[role=${role}]`) ?? [])];
  const isMirrored = /Left|Right/.test(key) && getComputedStyle(control).direction === 'rtl';
  controls.at((controls.indexOf(control) + ARROWS[key]! * (isMirrored ? -1 : 1)) % controls.length)?.focus();
}

/** Returns the props that let the keyboard press a control of this role, or `false` if it needs none. */
export const getKeyPressProps = (role: AccessibilityRole) =>
  Platform.OS === 'web' &&
  role in KEYS && {
    onKeyDownCapture(event: KeyboardEvent<HTMLElement>) {
      const { key, target, currentTarget, repeat } = event;
      const isArrow = key in ARROWS && (role === 'tab' || role === 'radio');
      if (target !== currentTarget || (key !== KEYS[role] && !isArrow)) return;
      event.preventDefault();
      if (isArrow) moveFocus(currentTarget, role, key);
      else if (!repeat) currentTarget.click();
    },
  };
