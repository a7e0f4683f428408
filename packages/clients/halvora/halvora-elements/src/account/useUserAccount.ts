import { App, type Status, waait } from 'core';
import { fcauth } from 'database';
import { reloadAppAsync } from 'expo';
import { signOut } from 'firebase/auth';
import { AuthContext, removeAuthToken } from 'halvora-auth';
import { cancelAllPushNotifications, unregisterForNotificationsAsync } from 'halvora-components';
import { frontLayers } from 'halvora-navigation';
import { captureError, useAppConfig, useAppStorage } from 'halvora-utils';
import { useContext } from 'react';
import { Platform } from 'react-native';
import { useSelector } from 'react-redux';
import type { RequestArguments, RequestFunction } from 'requests';
import { RESET_REDUX_ACTION_TYPE, type RequestState, useRequestId, useStoreDispatch } from 'store';
import { clearAllChats } from '../connection/chatStorage';
import { clearDevice } from './changeUser';

const FAREWELL_MS = 1000;

type UserRequest = (args: RequestArguments<'post' | 'delete'>, requestId: string) => RequestFunction<unknown>;

export interface UserAccountRequests {
  // biome-ignore lint/suspicious/noExplicitAny: the state's shape belongs to the app
  selectState: (requestId: string) => (state: any) => RequestState;
  reset: UserRequest;
  remove: UserRequest;
  setStatus: UserRequest;
}

type Step = () => unknown;

/** Runs the steps in order. If one fails, reports the error and goes on with the next. */
async function runAll(...steps: readonly Step[]) {
  for (const step of steps)
    try {
      await step();
    } catch (error) {
      captureError(error);
    }
}

/** Unregisters the push token. Doesn't wait for the response, since the push service may be out of reach. */
const unregister = () => void unregisterForNotificationsAsync().catch(captureError);

function reload() {
  if (Platform.OS !== 'web') return reloadAppAsync();
  // Without a connection, the browser would replace the app with an error page, so wait for one.
  if (!navigator.onLine) return window.addEventListener('online', reload, { once: true });
  // When the user goes back, browsers restore this page from memory, and it would show "Logging out..." forever.
  window.addEventListener('pageshow', () => window.location.reload());
  // An open popup has an additional entry in the browser's history. Wait until this entry is removed, because the
  // `history.back()` that removes it would cancel the navigation.
  frontLayers.beforePage(() => window.location.assign('/'));
}

/**
 * Returns the actions that reset, freeze, remove or sign out the account. If a request fails, the action rejects, and
 * the caller has to tell the user.
 */
export function useUserAccount({ selectState, reset, remove, setStatus }: UserAccountRequests) {
  const dispatch = useStoreDispatch();
  const { globalUserId, unauthorize } = useContext(AuthContext);
  const { apps } = useAppConfig().values.app;
  const { purgeStore } = useAppStorage();
  const [resetId, removeId, statusId] = [useRequestId(), useRequestId(), useRequestId()];
  const resetLoading = useSelector(selectState(resetId)).loading;
  const removeLoading = useSelector(selectState(removeId)).loading;
  const statusLoading = useSelector(selectState(statusId)).loading;

  const params = { userId: globalUserId };
  const signOutAll: readonly Step[] = [App.auth, ...apps.filter((app) => app !== App.auth)].map(
    (app) => () => signOut(fcauth(app)),
  );
  const forget = () => dispatch({ type: RESET_REDUX_ACTION_TYPE });

  return {
    resetLoading,
    removeLoading,
    statusLoading,
    onReset: async () => {
      await dispatch(reset({ params, body: null }, resetId));
    },
    onStatus: (status: Status) => async () => {
      await dispatch(setStatus({ params, body: { status } }, statusId));
    },
    onRemove: async () => {
      await dispatch(remove({ params, body: null }, removeId));
      unauthorize();
      await runAll(
        ...signOutAll,
        cancelAllPushNotifications,
        unregister,
        clearDevice,
        removeAuthToken,
        forget,
        purgeStore,
        reload,
      );
    },
    onLogout: async () => {
      unauthorize();
      await runAll(...signOutAll, forget, cancelAllPushNotifications, unregister);
      const pause = waait(FAREWELL_MS);
      await runAll(clearAllChats, () => pause, removeAuthToken, reload);
    },
  };
}

export type UserAccount = ReturnType<typeof useUserAccount>;
