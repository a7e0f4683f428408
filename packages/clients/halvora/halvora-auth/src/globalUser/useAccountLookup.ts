import { App } from 'core';
import { fcauth } from 'database';
import { onAuthStateChanged } from 'firebase/auth';
import { ToastTypes, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useAppConfig } from 'halvora-utils';
import { useIsMounted } from 'hooks';
import { useEffect, useState } from 'react';
import { useStoreDispatch } from 'store';
import { authGlobalUser } from './requests';
import { useAuthProvidersSync } from './useAuthProvidersSync';

/**
 * Returns `lookUp`, which checks whether the user who has just signed in is already registered in this app, and passes
 * the result to `onAnswer`: `undefined` if the request failed twice. If the screen was closed, `onAnswer` isn't called.
 */
export function useAccountLookup(onAnswer: (isKnown?: boolean) => void) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const dispatch = useStoreDispatch();
  const { app } = useAppConfig().values.app;
  const { action: syncProviders } = useAuthProvidersSync();
  const [loading, setLoading] = useState(false);
  const isMounted = useIsMounted();
  // Users can be signed out meanwhile, for example by a late answer to an earlier attempt, and have to try again.
  useEffect(() => onAuthStateChanged(fcauth(App.auth), (user) => !user && setLoading(false)), []);

  const lookUp = async () => {
    const user = fcauth(App.auth).currentUser;
    if (!user) return showToast({ type: ToastTypes.error, title: t('SOMETHING_WENT_WRONG_ERROR') });
    setLoading(true);
    const ask = async () => {
      const answer = await dispatch(authGlobalUser());
      // A late sign-in of somebody else can have sent the same request. Their answer could open the quiz for this user.
      if (answer?.user.id && answer.user.id !== user.uid) throw new Error('This is the account of another user');
      return answer;
    };
    const reply = await ask()
      .catch(ask)
      .catch(() => null);
    const isKnown = reply?.user.apps.some((entry) => entry.app === app);
    if (isKnown) await syncProviders(undefined);
    else setLoading(false); // the user may return to this screen, and must not find a spinner
    if (isMounted.current) onAnswer(isKnown);
  };
  return { lookUp, loading };
}
