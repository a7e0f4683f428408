import { ToastTypes, useToasts } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useRef, useState } from 'react';
import { CANCELLED, isUnanswered } from './enter';

export type ProviderName = 'password' | 'google' | 'apple' | 'anonymous';

/** What a failure's message holds, and what the user is told of it. */
export type FailureTexts = readonly (readonly [code: RegExp, text: TextKey])[];

interface Attempt {
  provider: ProviderName;
  enter: () => Promise<unknown>;
  failures?: FailureTexts;
}

/** Runs one attempt to sign in at a time, and tells the user how it went. */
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

  const attempt = async ({ provider, enter, failures = [] }: Attempt) => {
    if (busy.current || hostLoading) return;
    busy.current = true;
    hideToast(warning.current); // it was about the attempt before
    setRunning(provider);
    try {
      await enter();
      setSelected(provider);
      onSignIn();
    } catch (error) {
      const { message } = error as Error;
      const text = isUnanswered(error) ? 'SOME_ERROR_HAPPENED' : failures.find(([code]) => code.test(message))?.[1];
      if (message === CANCELLED) setInterrupted(true);
      else refuse(text ?? 'SOMETHING_WENT_WRONG_CHECK_DATA', 'message');
    } finally {
      busy.current = false;
      setRunning(undefined);
    }
  };

  return {
    attempt,
    warn,
    /** As `warn`; from then on another way in is offered. */
    refuse,
    interrupted,
    loading: hostLoading || !!running,
    isBusy: (provider: ProviderName) => running === provider || (hostLoading && selected === provider),
  };
}

export type Attempts = ReturnType<typeof useAttempt>;
