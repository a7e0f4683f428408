import {
  type Auth,
  browserPopupRedirectResolver,
  GoogleAuthProvider,
  linkWithPopup,
  OAuthProvider,
  signInWithPopup,
} from 'firebase/auth';
import type { FederatedProvider } from './enter';

const PROVIDERS = {
  google: () => new GoogleAuthProvider(),
  apple: () => new OAuthProvider('apple.com'),
};

/** Asks for the user's account elsewhere, and signs in with it or links it. */
export function enterWithProvider(auth: Auth, name: FederatedProvider) {
  const provider = PROVIDERS[name]();
  // A plain sign-in would replace an anonymous user, whose diary would be lost.
  return auth.currentUser
    ? linkWithPopup(auth.currentUser, provider, browserPopupRedirectResolver)
    : signInWithPopup(auth, provider, browserPopupRedirectResolver);
}
