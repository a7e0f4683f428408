import { App } from 'core';
import { fcauth } from 'database';
import { signOut } from 'firebase/auth';
import { ToastTypes, useToasts } from 'halvora-components';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { useContext, useEffect, useEffectEvent } from 'react';
import { useAccountLookup } from '../globalUser/useAccountLookup';
import { AuthProviders } from '../providers/AuthProviders';
import { AuthContext } from '../session/AuthProvider';
import { Question } from './Question';
import { SignFailure } from './SignFailure';
import { SignFrame } from './SignFrame';

/** Signs an existing account in. The main screens follow by themselves once the app knows its user. */
export function SignInScreen() {
  const { push, goBack } = useHistory();
  const { showToast } = useToasts();
  const { error } = useContext(AuthContext);

  const signUp = () => push(HalvoraNavigationPaths.quiz, { initial: 'true' });
  const { lookUp, loading } = useAccountLookup((isKnown) => {
    const auth = fcauth(App.auth);
    if (isKnown) return;
    // The questions are for newcomers: all answers would be replaced.
    if (isKnown === undefined) showToast({ type: ToastTypes.error });
    // Somebody began without an account and left before the end: that holds nothing, and is in the way of another.
    else if (auth.currentUser?.isAnonymous) void signOut(auth);
    else signUp();
  });

  /** Goes on where an earlier visit ended. */
  const resume = useEffectEvent(() => {
    if (fcauth(App.auth).currentUser) void lookUp();
  });
  useEffect(() => resume(), []);

  return (
    <SignFrame onBack={goBack} loading={loading}>
      {loading && error ? <SignFailure /> : <AuthProviders type="login" loading={loading} onSignIn={lookUp} />}
      <Question text="DONT_HAVE_AN_ACCOUNT" answer="SIGN_UP" onPress={loading ? undefined : signUp} />
    </SignFrame>
  );
}
