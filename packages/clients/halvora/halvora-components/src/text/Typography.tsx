import { memo, type ReactNode, type Ref, useMemo } from 'react';
import type { StyleProp, Text, TextProps, TextStyle } from 'react-native';
import { type ScreenSizes, useScreenSizes } from '../styles/dimensions';
import { makeWebStyles } from '../styles/useStyles';
import { useTheme } from '../theme/AppThemeProvider';
import { BaseTheme, type TextRole, type Theme } from '../theme/theme';
import { type FontWeight, fontWeightFromName, getFontSize, weightToFont } from './fonts';
import { H1, H2, H3, H4, H5, H6, P } from './semantic';

const ELEMENTS = { h1: H1, h2: H2, h3: H3, h4: H4, h5: H5, h6: H6, p: P, span: P };

export type TextVariant = keyof typeof ELEMENTS;
type TextSize = keyof Theme['fonts']['semantics']['p']['sizes'];

export const P_LINE_HEIGHT = BaseTheme.light.fonts.semantics.p.heights.default;

interface TypographyProps extends Pick<TextProps, 'id' | 'numberOfLines' | 'onPress' | 'aria-live'> {
  children?: ReactNode;
  /** Sets the text size, and whether screen readers announce a heading. `component` only overrides the latter. */
  variant?: TextVariant;
  component?: TextVariant;
  /** A size in points, or a named size, which only "p" and "span" have. */
  size?: TextSize | number;
  lineHeight?: number;
  fontWeight?: FontWeight;
  role?: TextRole;
  color?: string;
  align?: TextStyle['textAlign'];
  decoration?: TextStyle['textDecorationLine'];
  transform?: TextStyle['textTransform'];
  fontStyle?: TextStyle['fontStyle'];
  style?: StyleProp<TextStyle>;
  /** Renders a backslash followed by "n" as a line break. The backend's posts are written that way. */
  withNewLines?: boolean;
  ref?: Ref<Text>;
}

function measure({ fonts }: Theme, sizes: ScreenSizes, variant: TextVariant, size: TextSize | number) {
  const name = size || 'default';
  if (typeof name === 'number') return { fontSize: name, lineHeight: Math.round(name * 1.5) };
  const points = (value: number | Record<keyof ScreenSizes, number>) =>
    typeof value === 'number' ? value : getFontSize({ sizes, dimensions: value });
  if (variant === 'p' || variant === 'span') {
    const scale = fonts.semantics[variant];
    return { fontSize: points(scale.sizes[name]), lineHeight: points(scale.heights[name]) };
  }
  const scale = fonts.semantics[variant];
  return { fontSize: points(scale.sizes), lineHeight: points(scale.heights) };
}

// Browsers need two more styles. Without `fontSynthesis`, they would embolden the bold fonts once more, because each
// weight is a font family of its own. And they don't mirror "left" and "right" in right-to-left layouts.
const WEB_FONT = { fontSynthesis: 'none' };
const WEB_ALIGN = {
  left: { ...WEB_FONT, textAlign: 'start' },
  right: { ...WEB_FONT, textAlign: 'end' },
} as Record<string, object>;
// Browsers put the ellipsis of centred or end-aligned text with several lines outside the box: don't clip it there.
const SEVERAL_LINES = makeWebStyles({ overflowX: 'visible' });

/** The component for all text of the app. */
export const Typography = memo(function Typography({
  children,
  variant = 'p',
  component = variant,
  size = 'default',
  lineHeight,
  fontWeight = 'regular',
  role = 'primary',
  color,
  align = 'left',
  decoration = 'none',
  transform = 'none',
  fontStyle = 'normal',
  style,
  withNewLines,
  numberOfLines = 0,
  ...textProps
}: TypographyProps) {
  const theme = useTheme();
  const sizes = useScreenSizes();
  const textColor = color || theme.fonts.roles[role].colors.default;

  const textStyle = useMemo<TextStyle>(() => {
    const measured = measure(theme, sizes, variant, size);
    return {
      fontFamily: weightToFont(fontWeight),
      fontWeight: fontWeightFromName(fontWeight),
      fontSize: measured.fontSize,
      lineHeight: lineHeight || measured.lineHeight,
      textTransform: transform,
      fontStyle,
      textAlign: align,
      color: textColor,
      ...(sizes.desktop ? undefined : { textDecorationLine: decoration, textDecorationColor: textColor }),
      ...makeWebStyles(WEB_ALIGN[align] ?? WEB_FONT),
    };
  }, [theme, sizes, variant, size, lineHeight, fontWeight, transform, fontStyle, align, decoration, textColor]);

  const Element = ELEMENTS[component];
  return (
    <Element
      {...textProps}
      numberOfLines={numberOfLines}
      suppressHighlighting
      style={[textStyle, numberOfLines > 1 && SEVERAL_LINES, style]}
    >
      {withNewLines && typeof children === 'string' ? children.replaceAll('\\n', '\n') : children}
    </Element>
  );
});
