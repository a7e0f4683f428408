import { type Auth, type AuthCredential, linkWithCredential, signInWithCredential } from 'firebase/auth';
import type { TextKey } from 'halvora-localization';

export type FederatedProvider = 'google' | 'apple';

/** The message of a failure that the user brought about, and needs not be told of. */
export const CANCELLED = 'cancelled';

/** Whether no service has looked at what the user has typed, so that nothing is known to be wrong with it. */
export const isUnanswered = (error: unknown) =>
  /^(ERR_NETWORK|ERR_BAD_RESPONSE|SOME_ERROR|auth\/network-request-failed)$/.test(
    (error as { code?: string }).code ?? '',
  );

/** What a failure's message holds, and what the user is told of it. */
export type FailureTexts = readonly (readonly [code: RegExp, text: TextKey])[];

export function getFailureText(error: unknown, failures: FailureTexts = []): TextKey {
  if (isUnanswered(error)) return 'SOME_ERROR_HAPPENED';
  const { message } = error as Error;
  return failures.find(([code]) => code.test(message))?.[1] ?? 'SOMETHING_WENT_WRONG_CHECK_DATA';
}

/** Links the credential to who is signed in, so that nobody's diary is lost, or else signs in with it. */
export const enterWith = (auth: Auth, credential: AuthCredential) =>
  auth.currentUser ? linkWithCredential(auth.currentUser, credential) : signInWithCredential(auth, credential);
