import { useFocused } from 'hooks';
import { useEffect } from 'react';
import { Platform, StatusBar, type StatusBarStyle } from 'react-native';

/** Sets the style of the status bar while the screen is focused, and restores the app's own style afterwards. */
export function useStatusBar(style: StatusBarStyle) {
  const focused = useFocused();

  useEffect(() => {
    if (Platform.OS === 'web' || !focused) return;
    // Don't use `setBarStyle`: on Android, the app's `StatusBar` component would overwrite that style when the system
    // switches between light and dark mode.
    const entry = StatusBar.pushStackEntry({ barStyle: style, animated: true });
    return () => StatusBar.popStackEntry(entry);
  }, [focused, style]);
}
