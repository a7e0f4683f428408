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

/** The error message if the user cancels the sign-in. It isn't shown. */
export const CANCELLED = 'cancelled';

/** Whether the request failed before a service checked the input. If so, don't ask the user to correct their input. */
export function isUnanswered(error: unknown) {
  const { code = '', status = 0 } = error as Partial<ErrorInfo>;
  if (code === 'ERR_BAD_RESPONSE') return status >= 500; // with a 4xx status, the service has rejected the input
  return /^(ERR_NETWORK|SOME_ERROR|auth\/network-request-failed)$/.test(code);
}

/** Maps error codes to texts for the user. The patterns are applied to the error's message, which contains the code. */
export type FailureTexts = readonly (readonly [code: RegExp, text: TextKey])[];

export function getFailureText(error: unknown, failures: FailureTexts = []): TextKey {
  if (isUnanswered(error)) return 'SOME_ERROR_HAPPENED';
  const { message } = error as Error;
  // After too many attempts, Firebase Auth rejects even the right password for a while: don't ask the user to check it.
  if (message.includes('auth/too-many-requests')) return 'AUTHORIZATION_ERROR';
  return failures.find(([code]) => code.test(message))?.[1] ?? 'SOMETHING_WENT_WRONG_CHECK_DATA';
}

/**
 * Signs in with the credential or, if somebody is already signed in, links it to that user. Signing in would replace an
 * anonymous user, whose diary would be lost.
 */
export async function enterWith(auth: Auth, credential: AuthCredential) {
  const user = auth.currentUser;
  if (!user) return signInWithCredential(auth, credential);
  return linkWithCredential(user, credential).catch((error) => {
    if (error.code !== 'auth/provider-already-linked') throw error;
    // Perhaps an earlier attempt has linked this credential, but the response was lost. Then this succeeds. If another
    // credential of the same provider is linked, it fails.
    return reauthenticateWithCredential(user, credential);
  });
}
