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

// Outside a provider the kit still renders, in its own light look; what an app adds under `custom` is missing there.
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

/** The scheme of the theme provider above; outside one, the device's scheme as it was when the caller was mounted. */
export function useColorScheme() {
  const provided = useContext(ThemeContext).colorScheme;
  const [device] = useState(() => (Appearance.getColorScheme() === 'dark' ? ColorSchemes.DARK : ColorSchemes.LIGHT));
  return SCHEMES[provided ?? device];
}
