import { type FocusEvent, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { useColors } from '../theme/AppThemeProvider';

/**
 * Returns a focus ring for a custom-drawn control, and the focus handlers for the invisible browser input inside it.
 */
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
