import { captureError, useAppStorage } from 'halvora-utils';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';
import { RESET_REDUX_ACTION_TYPE, setAppStateVersion, useAppStateVersion } from 'store';

const SETTLE_MS = 100;

/** Clears the stored state if another version of the app wrote it, and only then mounts the children. */
export function StateController({ children }: { children: ReactNode }) {
  const { version, purgeStore } = useAppStorage();
  const storedVersion = useAppStateVersion();
  const dispatch = useDispatch();
  const [ready, setReady] = useState(false);

  const check = useEffectEvent(async () => {
    if (version === storedVersion) return;
    dispatch({ type: RESET_REDUX_ACTION_TYPE });
    await purgeStore().catch(captureError);
    dispatch(setAppStateVersion(version)); // last, because the reset sets the version to 0
  });

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let mounted = true;
    void check().then(() => {
      if (mounted) timer = setTimeout(setReady, SETTLE_MS, true);
    });
    return () => {
      mounted = false;
      clearTimeout(timer);
    };
  }, []);

  return ready ? children : null;
}
