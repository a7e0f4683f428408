import { App } from 'core';
import { fcauth } from 'database';
import { ToastTypes, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { useContext, useEffect, useEffectEvent, useState } from 'react';
import { useAccountLookup } from '../globalUser/useAccountLookup';
import { AuthProviders } from '../providers/AuthProviders';
import { AuthContext } from '../session/AuthProvider';
import { Question } from './Question';
import { SignFailure } from './SignFailure';
import { SignFrame } from './SignFrame';

/** Signs an existing account in. The main screens follow by themselves once the app knows its user. */
export function SignInScreen() {
  const { t } = useTranslate();
  const { push, goBack } = useHistory();
  const { showToast } = useToasts();
  const lookUp = useAccountLookup();
  const { error } = useContext(AuthContext);
  const [loading, setLoading] = useState(false);

  const signUp = () => push(HalvoraNavigationPaths.quiz, { initial: 'true' });
  const onSignIn = async () => {
    if (!fcauth(App.auth).currentUser)
      return showToast({ type: ToastTypes.error, title: t('SOMETHING_WENT_WRONG_ERROR') });
    setLoading(true);
    const isKnown = await lookUp();
    if (isKnown) return;
    setLoading(false); // or it would still be busy for who comes back
    if (isKnown === false) signUp();
    else showToast({ type: ToastTypes.error }); // the questions are for newcomers: all answers would be replaced
  };

  /** Goes on where an earlier visit ended. */
  const resume = useEffectEvent(() => {
    if (fcauth(App.auth).currentUser) void onSignIn();
  });
  useEffect(() => resume(), []);

  return (
    <SignFrame onBack={goBack} loading={loading}>
      {loading && error ? <SignFailure /> : <AuthProviders type="login" loading={loading} onSignIn={onSignIn} />}
      <Question text="DONT_HAVE_AN_ACCOUNT" answer="SIGN_UP" onPress={signUp} />
    </SignFrame>
  );
}
