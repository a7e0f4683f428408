import { App } from 'core';
import { fcauth } from 'database';
import { AuthProviders, authGlobalUser, Question, SignFrame, useAuthProvidersSync } from 'halvora-auth';
import { ToastTypes, Typography, useColors, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { useAppConfig } from 'halvora-utils';
import { useState } from 'react';
import { View } from 'react-native';
import { useStoreDispatch } from 'store';
import { Bell, Telephone } from '../../assets';
import { ConfirmLeavePopup } from '../../popups/ConfirmPopup';
import { usePopupControls } from '../../popups/usePopupControls';
import { QuizElement } from '../QuizElement';
import type { QuizStepProps } from '../types';

/** Asks for leave to send notifications; the buttons are the questionnaire's. */
export function QuizNotifications() {
  const { t } = useTranslate();
  const color = useColors().primary.default.color;
  return (
    <QuizElement Image={Bell} imageBgColor="#FFC700" title={t('STAY_ON_TRACK')} text={t('NOTIFICATIONS_TO_IMPROVE')}>
      <Typography size={42} fontWeight="heavy" align="center" color={color}>
        100%
      </Typography>
    </QuizElement>
  );
}

// No text table has it.
const ACTIVITY_TRACKING =
  'Activity tracking helps us to personalize the app for you. This could provide better app performance and user experience!';

/** Asks for the consent to ad tracking; the button is the questionnaire's. */
export function QuizTracking() {
  const { t } = useTranslate();
  return (
    <QuizElement
      Image={Telephone}
      imageBgColor="#1BBBFF"
      title={t('PERSONALIZATION_AND_IMPROVEMENTS')}
      text={ACTIVITY_TRACKING}
    />
  );
}

/** Has the newcomer sign in, and finds out whether the account has this app already. */
export function QuizRegistration({ onFieldChange, confirmStep }: Pick<QuizStepProps, 'onFieldChange' | 'confirmStep'>) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { showToast } = useToasts();
  const dispatch = useStoreDispatch();
  const { app } = useAppConfig().values.app;
  const { action: syncProviders } = useAuthProvidersSync();
  const leaving = usePopupControls();
  const [loading, setLoading] = useState(false);

  const isKnown = async () => {
    const reply = await dispatch(authGlobalUser());
    if (!reply?.user.apps.some((entry) => entry.app === app)) return false;
    await syncProviders(undefined);
    return true;
  };

  const onSignIn = async () => {
    if (!fcauth(App.auth).currentUser)
      return showToast({ type: ToastTypes.error, title: t('SOMETHING_WENT_WRONG_ERROR') });
    setLoading(true);
    // Who cannot be looked up counts as new.
    const known = await isKnown().catch(() => false);
    onFieldChange({ name: 'registration', value: !known });
    confirmStep();
  };

  const leave = async () => {
    await leaving.onCloseAsync();
    push(HalvoraNavigationPaths.signIn);
  };

  return (
    <SignFrame common loading={loading}>
      <AuthProviders type="register" loading={loading} onSignIn={onSignIn} />
      <Question text="HAVE_AN_ACCOUNT" answer="LOG_IN" onPress={leaving.onOpen} />
      <View>
        <ConfirmLeavePopup
          visible={leaving.visible}
          onStatus={leaving.onStatus}
          onCancel={leaving.onClose}
          onConfirm={leave}
        />
      </View>
    </SignFrame>
  );
}
