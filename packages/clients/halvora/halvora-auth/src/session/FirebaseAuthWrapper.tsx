import AsyncStorage from '@react-native-async-storage/async-storage';
import { App, type AppError, ERRORS, withTimeout } from 'core';
import { fcauth } from 'database';
import { onAuthStateChanged, signInWithCustomToken } from 'firebase/auth';
import { captureError, useAppConfig, useAppStorage } from 'halvora-utils';
import { type ReactNode, useContext, useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { stopSharingAll } from 'requests';
import { resetState, useStoreDispatch } from 'store';
import { GlobalUserProvider } from '../globalUser/GlobalUserProvider';
import { appServiceCustomToken } from '../globalUser/requests';
import { getGlobalMyself, type WithGlobalUsers } from '../globalUser/slice';
import { AuthContext } from './AuthProvider';
import { watchSignIn } from './watchSignIn';

const getUserId = (app: string) => fcauth(app).currentUser?.uid ?? null;

/** How long the app waits for a new token when it starts. If the service doesn't respond, it goes on without one. */
const REFRESH_LIMIT_MS = 5000;

async function getFreshToken() {
  const { currentUser } = fcauth(App.auth);
  if (!currentUser) return null;
  try {
    return await withTimeout(currentUser.getIdToken(true), REFRESH_LIMIT_MS);
  } catch {
    // If the service rejected the user, Firebase Auth has already signed them out. Otherwise the app goes on without
    // a token, and asks for one again before its next request to the backend.
    return null;
  }
}

const OWNER_KEY = 'authorization:user';

type ChangeUser = (before: string | null, next: string) => Promise<void>;

/** Calls `change` to replace the previous user's data on the device, unless the same user was signed in last time. */
async function updateDeviceOwner(userId: string, change: ChangeUser) {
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
  /** Called when a different user signs in than last time. Must remove the previous user's data outside of Redux. */
  changeUser: ChangeUser;
  children: ReactNode;
}

/** Renders its children once it is known whether the user is signed in. Updates `AuthProvider` when this changes. */
export function FirebaseAuthWrapper({ changeUser, children }: FirebaseAuthWrapperProps) {
  const { token, setToken, setGlobalUserId, setAuthorized, setFailure } = useContext(AuthContext);
  const { apps } = useAppConfig().values.app;
  const { version } = useAppStorage();
  const dispatch = useStoreDispatch();
  const store = useStore<WithGlobalUsers>();
  const [decided, setDecided] = useState(false);

  const signInTo = async (app: string) => {
    const userId = getUserId(App.auth);
    const reply = await dispatch(appServiceCustomToken(app as App));
    if (!reply?.token) throw new Error(`The service ${app} returned no token`);
    // On a slow connection, the user may have given up meanwhile, and somebody else may have signed in.
    if (getUserId(App.auth) === userId) await signInWithCustomToken(fcauth(app), reply.token);
  };

  const isRevoked = async () => {
    const { status } = ERRORS.FORBIDDEN;
    try {
      await dispatch(appServiceCustomToken(App.auth, { ignoreStatuses: [status] }));
      return false;
    } catch (error) {
      return (error as AppError).status === status;
    }
  };

  /** Resets the store if its user has signed out, perhaps in another browser tab, or was replaced by another user. */
  const onAccount = async (id: string | null, fresh: string | null) => {
    const before = getGlobalMyself(store.getState())?.id;
    if (before && before !== id) resetState(dispatch, version);
    if (id) await updateDeviceOwner(id, changeUser);
    else stopSharingAll();
    await setToken(fresh);
    setGlobalUserId(id);
  };

  const start = useEffectEvent(() => {
    const watch = watchSignIn({
      remembered: !!token?.value,
      apps,
      subscribe: (app, onChange) => onAuthStateChanged(fcauth(app), onChange),
      getUserId,
      getFreshToken,
      isRevoked,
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
  const isLoaded = !!token;
  useEffect(() => (isLoaded ? start() : undefined), [isLoaded]);

  return decided ? <GlobalUserProvider>{children}</GlobalUserProvider> : null;
}
