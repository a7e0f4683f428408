import { type Auth, type AuthCredential, linkWithCredential, signInWithCredential } from 'firebase/auth';

export type FederatedProvider = 'google' | 'apple';

/** The message of a failure that the user brought about, and needs not be told of. */
export const CANCELLED = 'cancelled';

/** Whether nobody has answered, so that nothing is known to be wrong with what the user has typed. */
export const isUnanswered = (error: unknown) =>
  /^(ERR_NETWORK|auth\/network-request-failed)$/.test((error as { code?: string }).code ?? '');

/** Links the credential to who is signed in, so that nobody's diary is lost, or else signs in with it. */
export const enterWith = (auth: Auth, credential: AuthCredential) =>
  auth.currentUser ? linkWithCredential(auth.currentUser, credential) : signInWithCredential(auth, credential);
