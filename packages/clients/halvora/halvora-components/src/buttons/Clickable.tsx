import type { Ref } from 'react';
import { type AccessibilityRole, Platform, TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';
import { pressByKey } from './pressByKey';

interface ClickableProps extends Omit<TouchableOpacityProps, 'hitSlop' | 'role'> {
  ref?: Ref<View>;
  role?: AccessibilityRole;
  /** Widens the touch area beyond the drawing. */
  hitSlop?: number;
  /** Tells screen readers whether this one of several choices is the chosen one. */
  selected?: boolean;
}

const isWeb = Platform.OS === 'web';

/** A touchable area that fades while it is pressed. */
export const Clickable = ({ children, role = 'button', hitSlop, selected, ...props }: ClickableProps) => (
  <TouchableOpacity
    accessibilityRole={role} // the phones' touchables drop a `role`
    activeOpacity={0.8}
    hitSlop={hitSlop}
    {...{ [isWeb && role === 'button' ? 'aria-pressed' : 'aria-selected']: selected }}
    {...pressByKey(role)}
    {...props}
  >
    {isWeb && !!hitSlop && <View style={{ position: 'absolute', inset: -hitSlop }} />}
    {children}
  </TouchableOpacity>
);
