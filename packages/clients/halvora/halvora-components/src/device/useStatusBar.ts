import { useFocused } from 'hooks';
import { useEffect } from 'react';
import { Platform, StatusBar, type StatusBarStyle } from 'react-native';

/** Gives the status bar its style while the screen is in front; the app's own comes back after it. */
export function useStatusBar(style: StatusBarStyle) {
  const focused = useFocused();

  useEffect(() => {
    if (Platform.OS === 'web' || !focused) return;
    // A style that is set without an entry is lost on Android when the system changes its colours.
    const entry = StatusBar.pushStackEntry({ barStyle: style, animated: true });
    return () => StatusBar.popStackEntry(entry);
  }, [focused, style]);
}
