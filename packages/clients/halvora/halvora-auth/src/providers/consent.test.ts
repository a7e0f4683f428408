import type { Auth } from 'firebase/auth';
import { setAppConfig } from 'halvora-utils';
import { enterWithProvider } from './consent';

let mockLast: string | undefined;
let mockChoice = '';

/** Like on Android, `signIn` reuses the last account without asking, until `signOut` is called. */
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

test('the user can choose another Google account each time', async () => {
  setAppConfig({ env: 'local', values: { auth: { google: {} } } } as never);
  for (mockChoice of ['anna', 'ben']) expect(await enterWithProvider({} as Auth, 'google')).toBe(mockChoice);
});
