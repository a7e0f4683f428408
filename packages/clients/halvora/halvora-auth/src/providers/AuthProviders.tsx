import { App } from 'core';
import { fcauth } from 'database';
import { signInAnonymously, signOut } from 'firebase/auth';
import {
  Button,
  Shadow,
  ShadowElevation,
  type StyleFactoryInput,
  SvgNames,
  ToastTypes,
  useStyles,
  useToasts,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useAppConfig } from 'halvora-utils';
import { useEffect } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { enterWithProvider, prepareConsent } from './consent';
import type { FailureTexts, FederatedProvider } from './enter';
import { useLocalAccounts } from './LocalAccounts';
import { LocalAuth } from './LocalAuth';
import { useAttempt } from './useAttempt';
import { useAuthProviders } from './useAuthProviders';

export type AuthProvidersType = 'login' | 'register' | 'linking';

const FAILURES: FailureTexts = [
  [/auth\/(credential|email)-already-in-use/, 'ACCOUNT_WITH_CREDENTIALS_EXISTS'],
  [/auth\/account-exists-with-different-credential/, 'ACCOUNT_EXIST_DIFFERENT_CREDENTIALS'],
];

const FEDERATED = {
  google: {
    icon: SvgNames.AuthGoogle,
    color: '#F67F6D',
    fontColor: '#2C2934',
    login: 'LOG_IN_WITH_GOOGLE',
    other: 'CONTINUE_WITH_GOOGLE',
  },
  apple: {
    icon: SvgNames.AuthApple,
    color: '#494949',
    fontColor: '#FFFFFF',
    login: 'LOG_IN_WITH_APPLE',
    other: 'CONTINUE_WITH_APPLE',
  },
} as const;
const SHOWN: readonly FederatedProvider[] = Platform.OS === 'ios' ? ['google', 'apple'] : ['google'];

interface AuthProvidersProps {
  onSignIn: () => void;
  type: AuthProvidersType;
  /** Set this while the screen still processes a sign-in. It disables all buttons. */
  loading: boolean;
}

/**
 * The buttons to sign in. They link the provider to an anonymous user instead of replacing this user, whose diary would
 * be lost.
 */
export function AuthProviders({ onSignIn, type, loading }: AuthProvidersProps) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const styles = useStyles(createStyles);
  const { env } = useAppConfig();
  const linked = useAuthProviders();
  const local = useLocalAccounts();
  const attempts = useAttempt(loading, onSignIn);

  useEffect(() => {
    if (env !== 'local') prepareConsent(fcauth(App.auth));
  }, [env]);

  const refuseKnown = (provider: FederatedProvider | 'password') => {
    const isKnown = type === 'linking' && linked[provider];
    if (isKnown) showToast({ type: ToastTypes.success, title: t('YOU_ALREADY_ADDED_AUTH_PROVIDER') });
    return isKnown;
  };

  /** Wraps `enter` to show a toast if it has linked a provider to the current account instead of signing in. */
  const withNotice = (enter: () => Promise<unknown>) => async () => {
    const auth = fcauth(App.auth);
    // A signed-in user who logs in wants to use another account, so sign out first. Somebody who signs up does, too: the
    // current user has signed in from another browser tab. But an anonymous user stays signed in: `enter` then links the
    // provider to their account, to which they could never return otherwise.
    if (type !== 'linking' && auth.currentUser?.isAnonymous === false) await signOut(auth);
    const isLinking = !!auth.currentUser;
    await enter();
    if (isLinking) showToast({ type: ToastTypes.success, title: t('AUTH_PROVIDER_LINKED_SUCCESSFULLY') });
  };

  const enterFederated = (provider: FederatedProvider) => {
    const enter = env === 'local' ? local.enter : enterWithProvider;
    if (!attempts.loading && !refuseKnown(provider))
      void attempts.attempt({
        provider,
        failures: FAILURES,
        enter: withNotice(() => enter(fcauth(App.auth), provider)),
      });
  };

  const button = (provider: 'google' | 'apple' | 'anonymous') => ({
    full: true,
    size: 'large' as const,
    iconSize: 24,
    loading: attempts.isBusy(provider),
    disabled: attempts.loading && !attempts.isBusy(provider),
  });

  return (
    <Shadow elevation={ShadowElevation.ELEVATION_0} style={styles.card}>
      <LocalAuth type={type} attempts={attempts} withNotice={withNotice} refuseKnown={() => refuseKnown('password')} />
      {SHOWN.map((provider) => {
        const { icon, color, fontColor, login, other } = FEDERATED[provider];
        return (
          <Button
            key={provider}
            {...button(provider)}
            iconLeft={icon}
            bgColor={color}
            fontColor={fontColor}
            onPress={() => enterFederated(provider)}
          >
            {t(type === 'login' ? login : other)}
          </Button>
        );
      })}
      {type === 'register' && attempts.interrupted && linked.anonymous && (
        <Button
          {...button('anonymous')}
          ghost
          role="neutral"
          iconLeft={SvgNames.AuthAnonymous}
          onPress={() =>
            void attempts.attempt({ provider: 'anonymous', enter: () => signInAnonymously(fcauth(App.auth)) })
          }
        >
          {t('CONTINUE_AS_ANONYMOUS')}
        </Button>
      )}
      <View>{local.chooser}</View>
    </Shadow>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { width: '100%', padding: 16, gap: 12, borderRadius: 20, backgroundColor: colors.base.b_2.color },
  });
