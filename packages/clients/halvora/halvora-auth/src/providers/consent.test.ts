import type { Auth } from 'firebase/auth';
import { setAppConfig } from 'halvora-utils';
import { enterWithProvider } from './consent';

let mockLast: string | undefined;
let mockChoice = '';

/** As on Android: who has signed in once is taken again without a question. */
jest.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: {
    configure: () => undefined,
    hasPlayServices: async () => true,
    signIn: async () => {
      mockLast ??= mockChoice;
      return { type: 'success' };
    },
    signOut: async () => {
      mockLast = undefined;
    },
    getTokens: async () => ({ idToken: mockLast, accessToken: '' }),
  },
}));
jest.mock('./enter', () => ({ enterWith: async (_: Auth, credential: { idToken: string }) => credential.idToken }));

test('another Google account can be chosen each time', async () => {
  setAppConfig({ env: 'local', values: { auth: { google: {} } } } as never);
  for (mockChoice of ['anna', 'ben']) expect(await enterWithProvider({} as Auth, 'google')).toBe(mockChoice);
});
