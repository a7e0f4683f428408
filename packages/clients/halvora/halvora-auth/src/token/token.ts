import { App, HOUR_S, MINUTE_S } from 'core';
import { fcauth } from 'database';
import { captureError, emitDeviceEvent } from 'halvora-utils';
import { tokenStorage } from './storage';

export const USER_TOKEN_TTL = HOUR_S;
const VALIDITY_MARGIN = MINUTE_S;

/** The app emits this event after renewing the token. Its payload is the new one, or null if nobody is signed in. */
export const EMITTER_AUTH_TOKEN_CHANGED = 'emitterAuthTokenChanged';

/** The user's Firebase ID token, as it is stored on the device. */
export interface AuthToken {
  readonly value: string | null;
  /** A timestamp in seconds: one hour after the token was stored. */
  readonly expires: number;
}

const NO_TOKEN: AuthToken = { value: null, expires: 0 };
const now = () => Math.round(Date.now() / 1000);

/** Returns the stored token. If that can't be read, returns an empty one, and the app requests a new token. */
export async function getAuthToken(): Promise<AuthToken> {
  try {
    const stored = await tokenStorage.read();
    if (stored) return JSON.parse(stored);
  } catch (error) {
    captureError(error);
  }
  return NO_TOKEN;
}

export async function setAuthToken(value: string): Promise<AuthToken> {
  const token = { value, expires: now() + USER_TOKEN_TTL };
  await tokenStorage.write(JSON.stringify(token));
  return token;
}

export const removeAuthToken = () => tokenStorage.remove();

export const isValidUserToken = ({ value, expires }: AuthToken) => !!value && expires - VALIDITY_MARGIN > now();

let change: Promise<unknown> = Promise.resolve();

/** Runs a change that invalidates all tokens, such as a new password. Meanwhile, `getRefreshedAuthToken` waits. */
export function changeTokens(run: () => Promise<void>) {
  const running = run();
  change = running.catch(() => undefined);
  return running;
}

/** Returns a valid token, which is renewed if necessary, or null if nobody is signed in. */
export async function getRefreshedAuthToken(): Promise<string | null> {
  await change;
  const token = await getAuthToken();
  if (isValidUserToken(token)) return token.value;
  const auth = fcauth(App.auth);
  const user = auth.currentUser;
  const fresh = (await user?.getIdToken(true)) || null;
  // Users can sign out meanwhile. Then don't store their token: the next user's requests would be sent with it.
  if (auth.currentUser?.uid === user?.uid) emitDeviceEvent(EMITTER_AUTH_TOKEN_CHANGED, fresh);
  return fresh;
}
