import { App, MINUTE_S, nowSeconds } from 'core';
import { fcauth } from 'database';
import { sendPasswordResetEmail } from 'firebase/auth';
import { Form, FormSubmitButton, Input, InputTypes, ToastTypes, Typography, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, ScreenWrapper, useHistory } from 'halvora-navigation';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useIsAuthorized } from '../session/AuthProvider';
import { Question } from './Question';

const LOCK_S = MINUTE_S;

function useResendCountdown() {
  const [sentAt, setSentAt] = useState(0);
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (!sentAt) return;
    const timer = setInterval(() => {
      const left = Math.max(0, LOCK_S - (nowSeconds() - sentAt));
      setSeconds(left);
      if (!left) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [sentAt]);
  const lock = () => {
    setSentAt(nowSeconds());
    setSeconds(LOCK_S);
  };
  return { seconds, lock };
}

export function SignResetScreen() {
  const { t } = useTranslate();
  const { replace } = useHistory();
  const { showToast } = useToasts();
  const isAuthorized = useIsAuthorized();
  const { seconds, lock } = useResendCountdown();
  const [email, setEmail] = useState('');
  const [loading, setLoading] = useState(false);

  const send = async () => {
    if (seconds || loading || !email) return;
    if (!email.includes('@') || !email.includes('.'))
      return showToast({ type: ToastTypes.error, title: t('INVALID_EMAIL') });
    setLoading(true);
    try {
      await sendPasswordResetEmail(fcauth(App.auth), email).catch((error) => {
        if (error.code !== 'auth/user-not-found') throw error; // don't reveal who has an account
      });
      showToast({ title: t('RESET_PASSWORD_EMAIL_SENT_$', { email }) });
      lock();
    } catch {
      showToast({ type: ToastTypes.error });
    }
    setLoading(false);
  };

  return (
    <ScreenWrapper>
      <Form>
        <View style={{ gap: 16 }}>
          <Input
            name="email"
            type={InputTypes.Email}
            size="large"
            required
            minLength={3}
            autoCapitalize="none"
            label={t('RESET_PASSWORD')}
            placeholder={t('ENTER_YOUR_EMAIL')}
            value={email}
            onChange={setEmail}
          />
          {seconds > 0 && (
            <Typography size="small" role="tertiary">
              {t('NEXT_TIME_CAN_TRY_$', { seconds })}
            </Typography>
          )}
          <FormSubmitButton full size="large" disabled={seconds > 0} loading={loading} onSubmit={send}>
            {t('RESET_PASSWORD')}
          </FormSubmitButton>
          {!isAuthorized && (
            <Question text="DO_YOU_REMEMBER" answer="LOG_IN" onPress={() => replace(HalvoraNavigationPaths.signIn)} />
          )}
        </View>
      </Form>
    </ScreenWrapper>
  );
}
