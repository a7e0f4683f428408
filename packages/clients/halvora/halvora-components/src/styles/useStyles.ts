import { useMemo } from 'react';
import { Platform, type ScaledSize } from 'react-native';
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useColors, useTheme } from '../theme/AppThemeProvider';
import type { ColorPalette } from '../theme/palette';
import type { Theme } from '../theme/theme';
import { type ScreenSizes, useDimensions } from './dimensions';

export interface StyleFactoryInput<Props = undefined> {
  colors: ColorPalette;
  theme: Theme;
  stylesProps: Props;
  window: ScaledSize;
  screen: ScaledSize;
  insets: EdgeInsets;
  sizes: ScreenSizes;
}

/**
 * Creates styles from the theme, the window and the component's own `stylesProps`. They are cached until one of these
 * changes, so don't create a new `stylesProps` object on every render.
 */
export function useStyles<Styles>(createStyles: (input: StyleFactoryInput) => Styles): Styles;
export function useStyles<Styles, Props>(
  createStyles: (input: StyleFactoryInput<Props>) => Styles,
  stylesProps: Props,
): Styles;
export function useStyles<Styles, Props>(
  createStyles: (input: StyleFactoryInput<Props>) => Styles,
  stylesProps?: Props,
): Styles {
  const colors = useColors();
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  const { window, screen, sizes } = useDimensions();
  return useMemo(
    () => createStyles({ colors, theme, stylesProps: stylesProps as Props, window, screen, insets, sizes }),
    [createStyles, colors, theme, stylesProps, window, screen, insets, sizes],
  );
}

const NO_STYLE = Object.freeze({});

/** Returns styles that only browsers support, such as `cursor`, and no styles on phones. */
export const makeWebStyles = (style: object): object => (Platform.OS === 'web' ? style : NO_STYLE);

export const makeConditionalStyles = <Style extends object>(style: Style, condition: boolean): Style | object =>
  condition ? style : NO_STYLE;
