import { type ReactNode, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import type { Persistor } from './persistence';

/**
 * Renders its children once the stored state is restored. Stores pending changes immediately when the app enters the
 * background.
 */
export function PersistGate({ persistor, children }: { persistor: Persistor; children: ReactNode }) {
  const [restored, setRestored] = useState(false);
  useEffect(() => {
    void persistor.restored.then(() => setRestored(true));
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') void persistor.flush();
    });
    return () => subscription.remove();
  }, [persistor]);
  return restored ? children : null;
}
