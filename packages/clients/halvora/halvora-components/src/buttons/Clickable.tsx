import type { KeyboardEvent, Ref } from 'react';
import { type AccessibilityRole, Platform, TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';

interface ClickableProps extends Omit<TouchableOpacityProps, 'hitSlop' | 'role'> {
  ref?: Ref<View>;
  role?: AccessibilityRole;
  /** Widens the touch area beyond the drawing. */
  hitSlop?: number;
  /** Tells screen readers whether this one of several choices is the chosen one. */
  selected?: boolean;
}

const isWeb = Platform.OS === 'web';

/** The browser's touchables leave these keys to elements of its own, which ours are not. */
const KEYS: Readonly<Partial<Record<AccessibilityRole, string>>> = {
  link: 'Enter',
  checkbox: ' ',
  radio: ' ',
  tab: ' ',
};
const pressByKey = (role: AccessibilityRole) => ({
  onKeyDownCapture: (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== KEYS[role] || event.target !== event.currentTarget) return;
    event.preventDefault();
    if (!event.repeat) event.currentTarget.click();
  },
});

/** A touchable area that fades while it is pressed. */
export const Clickable = ({ children, role = 'button', hitSlop, selected, ...props }: ClickableProps) => (
  <TouchableOpacity
    accessibilityRole={role} // the phones' touchables drop a `role`
    activeOpacity={0.8}
    hitSlop={hitSlop}
    {...{ [isWeb && role === 'button' ? 'aria-pressed' : 'aria-selected']: selected }}
    {...(isWeb && role in KEYS && pressByKey(role))}
    {...props}
  >
    {isWeb && !!hitSlop && <View style={{ position: 'absolute', inset: -hitSlop }} />}
    {children}
  </TouchableOpacity>
);
