import { App, AppError, ERRORS } from 'core';
import { initializeFirebase } from 'database';
import { getRefreshedAuthToken, removeAuthToken } from 'halvora-auth';
import { getLocale } from 'halvora-localization';
import { analytics, captureError, initializeFirebaseAnalytics } from 'halvora-utils';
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
}
