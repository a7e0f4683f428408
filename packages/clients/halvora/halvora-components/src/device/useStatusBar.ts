import { useFocused } from 'hooks';
import { useEffect } from 'react';
import { Platform, StatusBar, type StatusBarStyle } from 'react-native';
import { useColorScheme } from '../theme/AppThemeProvider';

/** Gives the status bar its style while the screen is in front, and the colour scheme's own style otherwise. */
export function useStatusBar(style: StatusBarStyle) {
  const focused = useFocused();
  const { isDarkMode } = useColorScheme();

  useEffect(() => {
    if (Platform.OS === 'web' || !focused) return;
    StatusBar.setBarStyle(style, true);
    return () => StatusBar.setBarStyle(isDarkMode ? 'light-content' : 'dark-content', true);
  }, [focused, style, isDarkMode]);
}
