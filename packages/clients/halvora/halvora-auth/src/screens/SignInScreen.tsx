import { App } from 'core';
import { fcauth } from 'database';
import { signOut } from 'firebase/auth';
import { ToastTypes, useToasts } from 'halvora-components';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { useIsMounted } from 'hooks';
import { useContext, useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import { getGlobalMyself, type WithGlobalUsers } from '../globalUser/slice';
import { useAccountLookup } from '../globalUser/useAccountLookup';
import { AuthProviders } from '../providers/AuthProviders';
import { AuthContext } from '../session/AuthProvider';
import { abandonSignIn } from '../session/abandonSignIn';
import { Question } from './Question';
import { SignFailure } from './SignFailure';
import { SignFrame } from './SignFrame';

/** Signs in to an existing account. The app then switches to the main screens by itself. */
export function SignInScreen() {
  const { push, goBack } = useHistory();
  const { showToast } = useToasts();
  const { error } = useContext(AuthContext);

  const signUp = () => push(HalvoraNavigationPaths.quiz, { initial: 'true' });
  const { lookUp, loading } = useAccountLookup((isKnown) => {
    const auth = fcauth(App.auth);
    if (isKnown) return;
    // The request failed. Don't start the quiz: if the user is registered, it would overwrite all their answers.
    if (isKnown === undefined) showToast({ type: ToastTypes.error });
    // An anonymous user who hasn't finished the quiz has no data yet, so sign them out. Otherwise the next sign-in
    // would fail, because it would try to link an existing account to this user.
    else if (auth.currentUser?.isAnonymous) void signOut(auth);
    else signUp();
  });

  /** Looks up the account now if the user signed in earlier, but left the screen before that was done. */
  const resume = useEffectEvent(() => {
    if (fcauth(App.auth).currentUser) void lookUp();
  });
  useEffect(() => resume(), []);

  const isMounted = useIsMounted();
  const store = useStore<WithGlobalUsers>();
  /**
   * On a slow connection, the user may have gone back before the sign-in succeeds. They have given it up then, unless they
   * have signed in again since.
   */
  const onSignIn = () => {
    if (isMounted.current) return void lookUp();
    const isSignedIn = getGlobalMyself(store.getState())?.id === fcauth(App.auth).currentUser?.uid;
    if (!isSignedIn) void abandonSignIn();
  };

  return (
    <SignFrame onBack={() => void abandonSignIn().then(goBack)} loading={loading}>
      {loading && error ? <SignFailure /> : <AuthProviders type="login" loading={loading} onSignIn={onSignIn} />}
      <Question
        text="DONT_HAVE_AN_ACCOUNT"
        answer="SIGN_UP"
        onPress={loading ? undefined : () => void abandonSignIn().then(signUp)}
      />
    </SignFrame>
  );
}
