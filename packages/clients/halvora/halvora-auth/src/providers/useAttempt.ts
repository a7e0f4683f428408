import { ToastTypes, useToasts } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useRef, useState } from 'react';
import { CANCELLED, type FailureTexts, getFailureText } from './enter';

type ProviderName = 'password' | 'google' | 'apple' | 'anonymous';

interface Attempt {
  provider: ProviderName;
  enter: () => Promise<unknown>;
  failures?: FailureTexts;
}

/** Runs the user's attempts to sign in, one at a time, and shows a toast if one fails. */
export function useAttempt(hostLoading: boolean, onSignIn: () => void) {
  const { t } = useTranslate();
  const { showToast, hideToast } = useToasts();
  const [running, setRunning] = useState<ProviderName>();
  const [selected, setSelected] = useState<ProviderName>();
  const [interrupted, setInterrupted] = useState(false);
  const busy = useRef(false);
  const warning = useRef('');

  const warn = (text: TextKey, place: 'title' | 'message' = 'title') => {
    warning.current = showToast({ type: ToastTypes.error, position: 'top', [place]: t(text) });
  };
  const refuse = (text: TextKey, place?: 'title' | 'message') => {
    setInterrupted(true);
    warn(text, place);
  };

  const attempt = async ({ provider, enter, failures }: Attempt) => {
    if (busy.current || hostLoading) return;
    busy.current = true;
    hideToast(warning.current);
    setRunning(provider);
    try {
      await enter();
      setSelected(provider);
      onSignIn();
    } catch (error) {
      if ((error as Error).message === CANCELLED) setInterrupted(true);
      else refuse(getFailureText(error, failures), 'message');
    } finally {
      busy.current = false;
      setRunning(undefined);
    }
  };

  return {
    attempt,
    warn,
    /**
     * Call this when an attempt has failed. Shows the text as an error toast, and from then on offers new users a
     * button to continue without an account.
     */
    refuse,
    interrupted,
    loading: hostLoading || !!running,
    isBusy: (provider: ProviderName) => running === provider || (hostLoading && selected === provider),
  };
}

export type Attempts = ReturnType<typeof useAttempt>;
