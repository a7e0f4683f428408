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

/**
 * Firebase Auth expects a class, and creates an instance of it to open popups. This proxy always returns the same
 * instance, so that `prepareConsent` can initialize it before the user presses a button.
 */
function createOpener() {
  const Opener = browserPopupRedirectResolver as unknown as new () => { _initialize(auth: Auth): Promise<unknown> };
  const opener = new Opener();
  return { opener, resolver: new Proxy(Opener, { construct: () => opener }) as PopupRedirectResolver };
}
// Created on first use: the unit tests load this file with the React Native build of Firebase Auth, which lacks
// `browserPopupRedirectResolver`.
let shared: ReturnType<typeof createOpener> | undefined;
const getOpener = () => {
  shared ??= createOpener();
  return shared;
};

/**
 * Loads what Firebase Auth needs for a popup. Call this when the sign-in buttons are shown: Safari only allows popups
 * directly after a press, and would block one that has to load first. Firebase Auth itself can only preload this at the
 * start of the app, which would take longer.
 */
export const prepareConsent = (auth: Auth) =>
  void getOpener()
    .opener._initialize(auth)
    .catch(() => undefined); // if this fails, Firebase Auth loads it when opening the popup

/**
 * Lets the user choose their Google or Apple account. If they are already signed in, perhaps anonymously, links it to
 * the current user; otherwise signs in with it.
 */
export function enterWithProvider(auth: Auth, name: FederatedProvider) {
  const provider = PROVIDERS[name]();
  const { resolver } = getOpener();
  // `signInWithPopup` would replace an anonymous user, whose diary would be lost.
  return auth.currentUser
    ? linkWithPopup(auth.currentUser, provider, resolver)
    : signInWithPopup(auth, provider, resolver);
}
