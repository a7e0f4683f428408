import { type FocusEvent, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { useColors } from '../theme/AppThemeProvider';

/** The mark of the keyboard's place, for drawings around an element of the browser that cannot be seen itself. */
export function useFocusRing() {
  const outlineColor = useColors().actions.primary.default.color;
  const [visible, setVisible] = useState(false);
  const ring: ViewStyle = { outlineStyle: 'solid', outlineWidth: 2, outlineOffset: 2, outlineColor };
  return {
    ring: visible && ring,
    focusEvents: {
      onFocus: ({ target }: FocusEvent) => setVisible(target.matches(':focus-visible')),
      onBlur: () => setVisible(false),
    },
  };
}
