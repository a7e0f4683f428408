import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { AppleAuthenticationScope, signInAsync } from 'expo-apple-authentication';
import { CryptoDigestAlgorithm, digestStringAsync, randomUUID } from 'expo-crypto';
import { type Auth, GoogleAuthProvider, OAuthProvider } from 'firebase/auth';
import { captureError, getAppConfig } from 'halvora-utils';
import { CANCELLED, enterWith, type FederatedProvider } from './enter';

async function askGoogle() {
  const { webClientId, iosClientId } = getAppConfig().values.auth.google;
  GoogleSignin.configure({ webClientId, iosClientId });
  await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
  // Otherwise Android reuses the last account instead of letting the user choose one.
  await GoogleSignin.signOut().catch(captureError);
  const { type } = await GoogleSignin.signIn();
  if (type !== 'success') throw new Error('The user did not sign in to Google');
  const { idToken, accessToken } = await GoogleSignin.getTokens();
  return GoogleAuthProvider.credential(idToken, accessToken);
}

async function askApple() {
  // Apple puts the nonce's hash into the identity token, and Firebase Auth compares this hash with `rawNonce`. Others
  // can't use a stolen token, because they don't know `rawNonce`.
  const rawNonce = randomUUID();
  const nonce = await digestStringAsync(CryptoDigestAlgorithm.SHA256, rawNonce);
  const requestedScopes = [AppleAuthenticationScope.FULL_NAME, AppleAuthenticationScope.EMAIL];
  const { identityToken } = await signInAsync({ requestedScopes, nonce }).catch((error) => {
    throw error.code === 'ERR_REQUEST_CANCELED' ? new Error(CANCELLED) : error;
  });
  if (!identityToken) throw new Error('Apple returned no identity token');
  return new OAuthProvider('apple.com').credential({ idToken: identityToken, rawNonce });
}

/** Only needed in browsers. */
export const prepareConsent: (auth: Auth) => void = () => undefined;

/**
 * Lets the user choose their Google or Apple account. If they are already signed in, perhaps anonymously, links it to
 * the current user; otherwise signs in with it.
 */
export const enterWithProvider = async (auth: Auth, provider: FederatedProvider) =>
  enterWith(auth, await (provider === 'google' ? askGoogle() : askApple()));
