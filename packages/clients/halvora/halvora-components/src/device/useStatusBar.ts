import { useFocused } from 'hooks';
import { useEffect } from 'react';
import { Platform, StatusBar, type StatusBarStyle } from 'react-native';

/** Gives the status bar its style while the screen is in front; the app's own comes back after it. */
export function useStatusBar(style: StatusBarStyle) {
  const focused = useFocused();

  useEffect(() => {
    if (Platform.OS === 'web' || !focused) return;
    // Merely set, it would be gone on Android as soon as the system's colours change.
    const entry = StatusBar.pushStackEntry({ barStyle: style, animated: true });
    return () => StatusBar.popStackEntry(entry);
  }, [focused, style]);
}
