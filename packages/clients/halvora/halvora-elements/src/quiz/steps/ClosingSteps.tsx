import { AuthProviders, Question, SignFrame, useAccountLookup } from 'halvora-auth';
import { Typography, useTheme } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Bell, Telephone } from '../../assets';
import { ConfirmLeavePopup } from '../../popups/ConfirmPopup';
import { usePopupControls } from '../../popups/usePopupControls';
import { QuizElement } from '../QuizElement';
import type { QuizStepProps } from '../types';

const PAINT_SPLASH =
  'M96 20c14-17 34-4 48-8 16-5 20-14 38-10 15 3 18 12 33 10 20-3 37-6 46 9 8 13-5 21 3 31 9 11 2 24-15 22-15-2-20 8-35 11-17 3-22-8-38-5-17 3-25 8-41 3-14-5-17-13-32-11-18 2-27-10-18-23 7-10 1-17 11-29Z' +
  'M68 30a7 7 0 1 0 14 0 7 7 0 1 0-14 0ZM46 50a5 5 0 1 0 10 0 5 5 0 1 0-10 0ZM64 70a4 4 0 1 0 8 0 4 4 0 1 0-8 0Z' +
  'M279 26a6 6 0 1 0 12 0 6 6 0 1 0-12 0ZM288 58a8 8 0 1 0 16 0 8 8 0 1 0-16 0ZM302 38a3 3 0 1 0 6 0 3 3 0 1 0-6 0Z';

/** Asks the user to allow notifications. The buttons are part of `QuizScreen`. */
export function QuizNotifications() {
  const { t } = useTranslate();
  const color = useTheme().links.roles.primary.colors.default;
  return (
    <QuizElement Image={Bell} imageBgColor="#FFC700" title={t('STAY_ON_TRACK')} text={t('NOTIFICATIONS_TO_IMPROVE')}>
      <View style={{ height: 97, justifyContent: 'center' }}>
        <Svg width="100%" height={87} viewBox="0 0 343 87" style={{ position: 'absolute', top: 0 }} aria-hidden>
          <Path fill={color} fillOpacity={0.12} d={PAINT_SPLASH} />
        </Svg>
        <Typography size={42} fontWeight="heavy" align="center" color={color}>
          100%
        </Typography>
      </View>
    </QuizElement>
  );
}

/** Asks the user to allow ad tracking. The button is part of `QuizScreen`. */
export function QuizTracking() {
  const { t } = useTranslate();
  return (
    <QuizElement
      Image={Telephone}
      imageBgColor="#1BBBFF"
      title={t('PERSONALIZATION_AND_IMPROVEMENTS')}
      text={t('ACTIVITY_TRACKING')}
    />
  );
}

/**
 * Lets users sign up. Sets the answer `registration` to true unless the account is already registered in this app.
 * `useQuizFinish` saves the other answers in either case, and then registers the account if needed.
 */
export function QuizRegistration({ onFieldChange, confirmStep }: Pick<QuizStepProps, 'onFieldChange' | 'confirmStep'>) {
  const { replace } = useHistory();
  const leaving = usePopupControls();
  const { lookUp, loading } = useAccountLookup((isKnown) => {
    onFieldChange({ name: 'registration', value: !isKnown });
    confirmStep();
  });

  const leave = async () => {
    await leaving.onCloseAsync();
    replace(HalvoraNavigationPaths.signIn);
  };

  return (
    <SignFrame common loading={loading}>
      <AuthProviders type="register" loading={loading} onSignIn={lookUp} />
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
