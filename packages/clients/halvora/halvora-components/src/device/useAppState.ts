import { useEffect, useEffectEvent, useState } from 'react';
import { AppState, type AppStateStatus, Platform } from 'react-native';

/** The app's state, with actions for its return to the foreground and its way into the background. */
export function useAppState(onActive?: () => void, onBackground?: () => void): AppStateStatus {
  const [state, setState] = useState(AppState.currentState);

  const follow = useEffectEvent((next: AppStateStatus) => {
    if (next === state) return;
    setState(next);
    if (next === 'active') onActive?.();
    if (next === 'background') onBackground?.();
  });

  useEffect(() => {
    if (Platform.OS === 'web') return;
    const subscription = AppState.addEventListener('change', (next) => follow(next));
    return () => subscription.remove();
  }, []);

  return state;
}
