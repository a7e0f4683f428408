import AsyncStorage from '@react-native-async-storage/async-storage';
import { App, type AppError, ERRORS, withLimit } from 'core';
import { fcauth } from 'database';
import { onAuthStateChanged, signInWithCustomToken } from 'firebase/auth';
import { captureError, useAppConfig, useAppStorage } from 'halvora-utils';
import { type ReactNode, useContext, useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { resetState, useStoreDispatch } from 'store';
import { GlobalUserProvider } from '../globalUser/GlobalUserProvider';
import { appServiceCustomToken } from '../globalUser/requests';
import { getGlobalMyself, type WithGlobalUsers } from '../globalUser/slice';
import { AuthContext } from './AuthProvider';
import { watchSignIn } from './watchSignIn';

/** For how long a start waits for a service that takes the request and stays silent. */
const REFRESH_LIMIT_MS = 5000;

async function getFreshToken() {
  const { currentUser } = fcauth(App.auth);
  if (!currentUser) return null;
  try {
    return await withLimit(currentUser.getIdToken(true), REFRESH_LIMIT_MS);
  } catch {
    return null; // the library has signed out whom the service refused; all others get in, and each request asks again
  }
}

const OWNER_KEY = 'authorization:user';

type ChangeUser = (before: string | null, next: string) => Promise<void>;

/** Remembers whose device it is; what it keeps of a user beside the store changes with them. */
async function takeOver(userId: string, change: ChangeUser) {
  try {
    const owner = await AsyncStorage.getItem(OWNER_KEY);
    if (owner === userId) return;
    await change(owner, userId);
    await AsyncStorage.setItem(OWNER_KEY, userId);
  } catch (error) {
    captureError(error);
  }
}

interface FirebaseAuthWrapperProps {
  /** Puts what the device keeps of the next user beside the store in place of the last one's. */
  changeUser: ChangeUser;
  children: ReactNode;
}

/** Renders what is inside once it is decided whether the user is signed in, and keeps deciding. */
export function FirebaseAuthWrapper({ changeUser, children }: FirebaseAuthWrapperProps) {
  const { token, setToken, setGlobalUserId, setAuthorized, setFailure } = useContext(AuthContext);
  const { apps } = useAppConfig().values.app;
  const { version } = useAppStorage();
  const dispatch = useStoreDispatch();
  const store = useStore<WithGlobalUsers>();
  const [decided, setDecided] = useState(false);

  const signInTo = async (app: string) => {
    const reply = await dispatch(appServiceCustomToken(app as App));
    if (!reply?.token) throw new Error(`The service ${app} gave no token`);
    await signInWithCustomToken(fcauth(app), reply.token);
  };

  const isOver = async () => {
    const { status } = ERRORS.FORBIDDEN;
    try {
      await dispatch(appServiceCustomToken(App.auth, { ignoreStatuses: [status] }));
      return false;
    } catch (error) {
      return (error as AppError).status === status;
    }
  };

  /** What is stored belongs to one user: it goes with the sign-in, also when that has ended in another tab. */
  const onAccount = async (id: string | null, fresh: string | null) => {
    const before = getGlobalMyself(store.getState())?.id;
    if (before && before !== id) resetState(dispatch, version);
    if (id) await takeOver(id, changeUser);
    await setToken(fresh);
    setGlobalUserId(id);
  };

  const start = useEffectEvent(() => {
    const watch = watchSignIn({
      remembered: !!token?.value,
      apps,
      subscribe: (app, onChange) => onAuthStateChanged(fcauth(app), onChange),
      getUserId: (app) => fcauth(app).currentUser?.uid ?? null,
      getFreshToken,
      isOver,
      signInTo,
      onAccount,
      onDecided(authorized, error) {
        setFailure(error, watch.retry);
        setAuthorized(authorized);
        setDecided(true);
      },
      onError: captureError,
    });
    return watch.stop;
  });
  const [isLoaded, setLoaded] = useState(!!token);
  if (token && !isLoaded) setLoaded(true); // for good: signing out unsets the token
  useEffect(() => (isLoaded ? start() : undefined), [isLoaded]);

  return decided ? <GlobalUserProvider>{children}</GlobalUserProvider> : null;
}
