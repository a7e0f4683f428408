import type { Ref } from 'react';
import { type AccessibilityRole, Platform, TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';
import { getKeyPressProps } from './getKeyPressProps';

interface ClickableProps extends Omit<TouchableOpacityProps, 'hitSlop' | 'role'> {
  ref?: Ref<View>;
  role?: AccessibilityRole;
  /** Extends the touch area by this many points on each side, also in browsers. */
  hitSlop?: number;
  /** Tells screen readers whether this is the selected one of several choices. */
  selected?: boolean;
}

const isWeb = Platform.OS === 'web';

/** A touchable that fades while it is pressed and, in browsers, also responds to the keyboard. */
export const Clickable = ({ children, role = 'button', hitSlop, selected, ...props }: ClickableProps) => (
  <TouchableOpacity
    accessibilityRole={role} // the native TouchableOpacity ignores `role`
    activeOpacity={0.8}
    hitSlop={hitSlop}
    {...{ [isWeb && role === 'button' ? 'aria-pressed' : 'aria-selected']: selected }}
    {...getKeyPressProps(role)}
    {...props}
  >
    {isWeb && !!hitSlop && <View style={{ position: 'absolute', inset: -hitSlop }} />}
    {children}
  </TouchableOpacity>
);
