import type { ButtonRole, ButtonSize, Theme } from '../theme/theme';

export type ButtonType = 'filled' | 'round' | 'border_less';

export interface ButtonLook {
  size: ButtonSize;
  role: ButtonRole;
  type: ButtonType;
  /** Transparent, with a coloured border and label. */
  ghost: boolean;
  inverted: boolean;
  disabled: boolean;
  chip: boolean;
  /** The corner radius of a filled button. 0 means the default of its size. */
  radius: number;
  bgColor?: string;
  fontColor?: string;
}

export function buttonColors({ buttons }: Theme, look: ButtonLook) {
  const { role, type, ghost, inverted, disabled, bgColor, fontColor } = look;
  const colors = buttons.roles[role].colors;
  const plain = disabled ? colors.disabled : colors.default;
  const onPage = disabled && !inverted ? colors.textDisabled : colors.text;

  if (type === 'border_less') {
    return { fill: 'transparent', border: 'transparent', label: fontColor ?? onPage };
  }
  if (ghost) {
    const line = inverted ? colors.inverted : onPage;
    return { fill: 'transparent', border: bgColor ?? line, label: fontColor ?? line };
  }
  const fill = bgColor ?? (inverted ? colors.inverted : plain);
  // Enabled and disabled neutral fills look almost the same, so the label has to show the difference.
  const onFill = disabled && role === 'neutral' ? colors.textDisabled : colors.inverted;
  return { fill, border: fill, label: fontColor ?? (inverted ? colors.default : onFill) };
}

const BORDER = 2;
const ROUND_RADIUS = 30;

/** Returns the font, height, border and padding of a button. Without a label, the button is square. */
export function buttonShape({ buttons }: Theme, look: ButtonLook, withLabel: boolean, withGradient: boolean) {
  const size = buttons.sizes[look.size];
  const { padding, radius } = look.chip ? size.chip : size;
  const inset = BORDER - (withGradient ? 1 : 0);
  return {
    font: size.font,
    height: size.font.height + 2 * padding.vertical,
    borderWidth: withGradient ? 0 : BORDER,
    borderRadius: { filled: look.radius || radius, round: ROUND_RADIUS, border_less: 0 }[look.type],
    paddingVertical: padding.vertical - inset,
    paddingHorizontal: (withLabel ? padding.horizontal : padding.vertical) - inset,
  };
}
