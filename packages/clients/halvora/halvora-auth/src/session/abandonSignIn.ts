import { App } from 'core';
import { fcauth } from 'database';
import { signOut } from 'firebase/auth';
import { captureError } from 'halvora-utils';

/**
 * Signs out a user who has signed in but not reached the diary, for example because the connection was lost. Otherwise
 * the next person who uses the device would continue with this account. Anonymous users stay signed in, because they
 * could never return to their account.
 */
export async function abandonSignIn() {
  const auth = fcauth(App.auth);
  if (auth.currentUser?.isAnonymous === false) await signOut(auth).catch(captureError);
}
