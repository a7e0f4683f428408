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
 * The styles that a module's factory makes of the theme, the window and the component's own `stylesProps`.
 * Pass a record that changes only with its fields: the styles are made anew whenever it is another one.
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

/** Styles that only a browser knows, such as `cursor`; nothing elsewhere. */
export const makeWebStyles = (style: object): object => (Platform.OS === 'web' ? style : NO_STYLE);

export const makeConditionalStyles = <Style extends object>(style: Style, condition: boolean): Style | object =>
  condition ? style : NO_STYLE;
