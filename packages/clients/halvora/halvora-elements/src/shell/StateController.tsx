import { captureError, useAppStorage } from 'halvora-utils';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';
import { RESET_REDUX_ACTION_TYPE, setAppStateVersion, useAppStateVersion } from 'store';

const SETTLE_MS = 100;

/** Drops what another version of the app has stored, before anything reads it. */
export function StateController({ children }: { children: ReactNode }) {
  const { version, purgeStore } = useAppStorage();
  const storedVersion = useAppStateVersion();
  const dispatch = useDispatch();
  const [ready, setReady] = useState(false);

  const check = useEffectEvent(async () => {
    if (version === storedVersion) return;
    dispatch({ type: RESET_REDUX_ACTION_TYPE });
    await purgeStore().catch(captureError);
    dispatch(setAppStateVersion(version)); // last, since the reset puts it back to 0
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
