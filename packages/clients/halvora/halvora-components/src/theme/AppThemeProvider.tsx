import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';
import { Appearance } from 'react-native';
import { LayoutDirection } from '../styles/direction';
import { BaseColors, type ColorPalette } from './palette';
import { BaseTheme, type Theme } from './theme';

export const ColorSchemes = Object.freeze({ LIGHT: 'light', DARK: 'dark' });
export type ColorSchemes = (typeof ColorSchemes)[keyof typeof ColorSchemes];

interface ThemeValue {
  colorScheme?: ColorSchemes;
  theme: Theme;
  colors: ColorPalette;
}

// Without a provider, components use the default light theme, which lacks the `custom` values of the app.
export const ThemeContext = createContext({ theme: BaseTheme.light, colors: BaseColors.light } as ThemeValue);

interface AppThemeProviderProps {
  colorScheme: ColorSchemes;
  theme: Record<ColorSchemes, Theme>;
  colors: Record<ColorSchemes, ColorPalette>;
  children: ReactNode;
}

export function AppThemeProvider({ colorScheme, theme, colors, children }: AppThemeProviderProps) {
  const value = useMemo(
    () => ({ colorScheme, theme: theme[colorScheme], colors: colors[colorScheme] }),
    [colorScheme, theme, colors],
  );
  return (
    <ThemeContext value={value}>
      <LayoutDirection>{children}</LayoutDirection>
    </ThemeContext>
  );
}

export const useTheme = () => useContext(ThemeContext).theme;
export const useColors = () => useContext(ThemeContext).colors;

const SCHEMES = {
  [ColorSchemes.LIGHT]: { colorScheme: ColorSchemes.LIGHT, isLightMode: true, isDarkMode: false },
  [ColorSchemes.DARK]: { colorScheme: ColorSchemes.DARK, isLightMode: false, isDarkMode: true },
};

/**
 * Returns the colour scheme of the theme provider. `App.tsx`, which is outside of the provider, gets the device's
 * scheme, and doesn't follow later changes.
 */
export function useColorScheme() {
  const provided = useContext(ThemeContext).colorScheme;
  const [device] = useState(() => (Appearance.getColorScheme() === 'dark' ? ColorSchemes.DARK : ColorSchemes.LIGHT));
  return SCHEMES[provided ?? device];
}
