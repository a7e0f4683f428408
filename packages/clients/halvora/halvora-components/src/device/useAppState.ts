import { useLatest } from 'hooks';
import { useEffect, useState } from 'react';
import { AppState, type AppStateStatus, Platform } from 'react-native';

/**
 * Returns the app state, and calls back when the app enters the foreground or the background. On the web, it ignores
 * when the user switches tabs: it never calls back, and the state stays the same.
 */
export function useAppState(onActive?: () => void, onBackground?: () => void): AppStateStatus {
  const [state, setState] = useState(AppState.currentState);
  const actions = useLatest<Partial<Record<AppStateStatus, () => void>>>({
    active: onActive,
    background: onBackground,
  });

  useEffect(() => {
    if (Platform.OS === 'web') return;
    let current = AppState.currentState;
    const subscription = AppState.addEventListener('change', (next) => {
      if (next === current) return;
      current = next;
      setState(next);
      actions.current[next]?.();
    });
    return () => subscription.remove();
  }, [actions]);

  return state;
}
