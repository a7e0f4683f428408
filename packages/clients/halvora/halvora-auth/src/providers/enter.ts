import type { ErrorInfo } from 'core';
import {
  type Auth,
  type AuthCredential,
  linkWithCredential,
  reauthenticateWithCredential,
  signInWithCredential,
} from 'firebase/auth';
import type { TextKey } from 'halvora-localization';

export type FederatedProvider = 'google' | 'apple';

/** The message of a failure that the user brought about, and needs not be told of. */
export const CANCELLED = 'cancelled';

/** Whether no service has looked at what the user has typed, so that nothing is known to be wrong with it. */
export function isUnanswered(error: unknown) {
  const { code = '', status = 0 } = error as Partial<ErrorInfo>;
  if (code === 'ERR_BAD_RESPONSE') return status >= 500; // below that it is a refusal which gives no reason
  return /^(ERR_NETWORK|SOME_ERROR|auth\/network-request-failed)$/.test(code);
}

/** What a failure's message holds, and what the user is told of it. */
export type FailureTexts = readonly (readonly [code: RegExp, text: TextKey])[];

export function getFailureText(error: unknown, failures: FailureTexts = []): TextKey {
  if (isUnanswered(error)) return 'SOME_ERROR_HAPPENED';
  const { message } = error as Error;
  // For a while the service turns even the right password away: nothing is known to be wrong with it.
  if (message.includes('auth/too-many-requests')) return 'AUTHORIZATION_ERROR';
  return failures.find(([code]) => code.test(message))?.[1] ?? 'SOMETHING_WENT_WRONG_CHECK_DATA';
}

/** Links the credential to who is signed in, so that nobody's diary is lost, or else signs in with it. */
export async function enterWith(auth: Auth, credential: AuthCredential) {
  const user = auth.currentUser;
  if (!user) return signInWithCredential(auth, credential);
  return linkWithCredential(user, credential).catch((error) => {
    if (error.code !== 'auth/provider-already-linked') throw error;
    return reauthenticateWithCredential(user, credential); // linked by an attempt whose reply was lost, if it is the same
  });
}
