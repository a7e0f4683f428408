import {
  type Auth,
  browserPopupRedirectResolver,
  GoogleAuthProvider,
  linkWithPopup,
  OAuthProvider,
  type PopupRedirectResolver,
  signInWithPopup,
} from 'firebase/auth';
import type { FederatedProvider } from './enter';

const PROVIDERS = {
  google: () => new GoogleAuthProvider(),
  apple: () => new OAuthProvider('apple.com'),
};

/** The library makes its opener of windows from a class. This one always gives the same, which can be prepared before. */
function createOpener() {
  const Opener = browserPopupRedirectResolver as unknown as new () => { _initialize(auth: Auth): Promise<unknown> };
  const opener = new Opener();
  return { opener, resolver: new Proxy(Opener, { construct: () => opener }) as PopupRedirectResolver };
}
// Made when it is first needed: the tests of phones load this file, too, and the library's build for them has no such class.
let shared: ReturnType<typeof createOpener> | undefined;
const getOpener = () => {
  shared ??= createOpener();
  return shared;
};

/**
 * Loads what the library needs to open a window. Safari lets one open only straight after a press, and would block it
 * after the loading. The library prepares itself only at the start of the app, which would have to wait for it.
 */
export const prepareConsent = (auth: Auth) =>
  void getOpener()
    .opener._initialize(auth)
    .catch(() => undefined); // a press tries again

/** Asks for the user's account elsewhere, and signs in with it or links it. */
export function enterWithProvider(auth: Auth, name: FederatedProvider) {
  const provider = PROVIDERS[name]();
  const { resolver } = getOpener();
  // A plain sign-in would replace an anonymous user, whose diary would be lost.
  return auth.currentUser
    ? linkWithPopup(auth.currentUser, provider, resolver)
    : signInWithPopup(auth, provider, resolver);
}
