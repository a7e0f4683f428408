import { type Auth, type AuthCredential, linkWithCredential, signInWithCredential } from 'firebase/auth';

export type FederatedProvider = 'google' | 'apple';

/** The message of a failure that the user brought about, and needs not be told of. */
export const CANCELLED = 'cancelled';

/** Links the credential to who is signed in, so that nobody's diary is lost, or else signs in with it. */
export const enterWith = (auth: Auth, credential: AuthCredential) =>
  auth.currentUser ? linkWithCredential(auth.currentUser, credential) : signInWithCredential(auth, credential);
