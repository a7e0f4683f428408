import { useAppConfig } from 'halvora-utils';
import { useStoreDispatch } from 'store';
import { authGlobalUser } from './requests';
import { useAuthProvidersSync } from './useAuthProvidersSync';

/** Finds out whether who has just signed in has this app already; without an answer, also to a second try, nothing. */
export function useAccountLookup() {
  const dispatch = useStoreDispatch();
  const { app } = useAppConfig().values.app;
  const { action: syncProviders } = useAuthProvidersSync();
  return async () => {
    const ask = () => dispatch(authGlobalUser());
    const reply = await ask()
      .catch(ask)
      .catch(() => null);
    const isKnown = reply?.user.apps.some((entry) => entry.app === app);
    if (isKnown) await syncProviders(undefined);
    return isKnown;
  };
}
