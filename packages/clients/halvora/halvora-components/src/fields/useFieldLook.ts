import { useTheme } from '../theme/AppThemeProvider';
import type { InputSize } from '../theme/theme';

export type FieldKind = 'default' | 'round';

interface FieldState {
  size: InputSize;
  kind: FieldKind;
  disabled?: boolean;
  active?: boolean;
}

/** Returns the styles of a field's box, text and placeholder. */
export function useFieldLook({ size, kind, disabled = false, active = false }: FieldState) {
  const { inputs, fonts } = useTheme();
  const { sizes, colors } = inputs;
  const { height, radius, text } = sizes[size];
  const state = disabled ? 'disabled' : 'default';
  return {
    text,
    textColor: colors.font[state],
    placeholderColor: fonts.roles.tertiary.colors.default,
    box: {
      width: '100%',
      minHeight: height,
      borderRadius: kind === 'round' ? height : radius,
      borderWidth: 1,
      borderColor: colors.border[active && !disabled ? 'active' : 'default'],
      backgroundColor: colors.background[state],
      flexDirection: 'row',
      alignItems: 'center',
    },
  } as const;
}
