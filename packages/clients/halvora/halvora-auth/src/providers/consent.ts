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
  // Android would take the last account again, and not let the user choose another.
  await GoogleSignin.signOut().catch(captureError);
  const { type } = await GoogleSignin.signIn();
  if (type !== 'success') throw new Error('The consent was refused');
  const { idToken, accessToken } = await GoogleSignin.getTokens();
  return GoogleAuthProvider.credential(idToken, accessToken);
}

async function askApple() {
  // Apple sees the digest alone; who shows the nonce itself later must be who asked.
  const rawNonce = randomUUID();
  const nonce = await digestStringAsync(CryptoDigestAlgorithm.SHA256, rawNonce);
  const requestedScopes = [AppleAuthenticationScope.FULL_NAME, AppleAuthenticationScope.EMAIL];
  const { identityToken } = await signInAsync({ requestedScopes, nonce }).catch((error) => {
    throw error.code === 'ERR_REQUEST_CANCELED' ? new Error(CANCELLED) : error;
  });
  if (!identityToken) throw new Error('Apple gave no identity');
  return new OAuthProvider('apple.com').credential({ idToken: identityToken, rawNonce });
}

/** Only a browser has to be ready to ask. */
export const prepareConsent: (auth: Auth) => void = () => undefined;

/** Asks for the user's account elsewhere, and signs in with it or links it. */
export const enterWithProvider = async (auth: Auth, provider: FederatedProvider) =>
  enterWith(auth, await (provider === 'google' ? askGoogle() : askApple()));
