import { App, AppError, ERRORS, MINUTE_MS } from 'core';
import { initializeFirebase } from 'database';
import { getRefreshedAuthToken, removeAuthToken } from 'halvora-auth';
import { getLocale } from 'halvora-localization';
import { analytics, captureError, initializeFirebaseAnalytics } from 'halvora-utils';
import { Platform } from 'react-native';
import { type Headers, setCacheOptions, setErrorTracker, setOnHeaders, setOnServerError, setUpthrow } from 'requests';
import { appConfig } from './config';
import { USER_AUTH_ERROR } from './data/user/requests';
import { getStore } from './store';

async function onHeaders(headers: Headers): Promise<Headers> {
  const token = await getRefreshedAuthToken();
  const authorization = headers.authorization || token;
  return { ...headers, ...(authorization && { authorization }), locale: getLocale() };
}

/**
 * Requests a new token after a 401 response, which means that a service refused the user's token. Also dispatches
 * `USER_AUTH_ERROR`. The request isn't repeated: it fails with `CANCELLED` instead of the 401.
 */
function onServerError(error: AppError, ignoreStatuses: readonly number[], type: string, requestId: string) {
  const { status } = ERRORS.FORBIDDEN;
  if (error.status !== status || ignoreStatuses.includes(status) || type === USER_AUTH_ERROR) return error;
  // If the session was ended on another device, for example by a new password, this fails and signs the user out.
  removeAuthToken().then(getRefreshedAuthToken).catch(captureError);
  getStore().dispatch({ type: USER_AUTH_ERROR, payload: { error, requestId } });
  return new AppError(ERRORS.CANCELLED);
}

const CLOCK_CHECK_MS = 10_000;
/** Timers that are later than this have stopped for a while. In hidden tabs, they may always be a minute late. */
const SLEEP_MS = 2 * MINUTE_MS;

/**
 * Reports the return to the app when the computer wakes up, because some browsers don't, for example on Linux. Timers
 * stop while a computer sleeps, so in the morning, the diary would still show the previous day for up to an hour, and
 * the user would add breakfast to it.
 */
function reportWakeUps() {
  let checkedAt = Date.now();
  setInterval(() => {
    const now = Date.now();
    if (now - checkedAt > SLEEP_MS) document.dispatchEvent(new Event('visibilitychange'));
    checkedAt = now;
  }, CLOCK_CHECK_MS);
}

/** Configures the packages that the apps share. Call it once, before anything is rendered. */
export function initializeApp() {
  const { app, firebase } = appConfig.values;
  initializeFirebase({
    apps: [
      { alias: App.auth, clientAccount: firebase.auth },
      { alias: App.blog, clientAccount: firebase.blog },
      { alias: app.app, clientAccount: firebase.dietTracker },
    ],
    defaultApp: app.app,
  });
  initializeFirebaseAnalytics(analytics);
  setOnHeaders(onHeaders);
  setOnServerError(onServerError);
  setErrorTracker({ onError: captureError });
  setCacheOptions({ clearOnMutations: true });
  setUpthrow({ fetch: true, mutate: true });
  if (Platform.OS === 'web') reportWakeUps();
}
