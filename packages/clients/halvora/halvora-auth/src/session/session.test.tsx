import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { App } from 'core';
import { fcauth, fcdb, initializeFirebase } from 'database';
import * as SecureStore from 'expo-secure-store';
import { signInAnonymously, signOut } from 'firebase/auth';
import { terminate } from 'firebase/firestore';
import { ConfigProvider, getAppConfig, setAppConfig } from 'halvora-utils';
import { type ContextType, useContext } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { responseCache, setOnHeaders, setUpthrow } from 'requests';
import { resettableReducer } from 'store';
import { prepareFirestore } from '../../../../../../jest.setup';
import { start } from '../../../../../services/local/src/server';
import {
  AuthContext,
  AuthProvider,
  authGlobalUser,
  FirebaseAuthWrapper,
  getRefreshedAuthToken,
  globalUsersReducers,
  useGlobalMyself,
} from '..';

jest.mock('expo-secure-store');
prepareFirestore();

let services: Awaited<ReturnType<typeof start>>;
beforeAll(async () => {
  services = await start({ port: 0, file: join(mkdtempSync(join(tmpdir(), 'services-')), 'data.jsonl') });
  const url = `http://127.0.0.1:${services.port}`;
  const project = (name: string) => ({ apiKey: name, projectId: name, emulatorUrl: url });
  initializeFirebase({
    apps: [
      { alias: App.auth, clientAccount: project('local-auth') },
      { alias: App.dietTracker, clientAccount: project('local-diet-tracker') },
    ],
  });
  const values = {
    app: { apps: [App.auth, App.dietTracker] },
    services: { auth: { url: `${url}/auth/` }, dietTracker: { url: `${url}/` } },
  };
  setAppConfig({ env: 'local', values: values as never });
  setUpthrow({ fetch: true, mutate: true });
  setOnHeaders(async (headers) => ({ ...headers, authorization: (await getRefreshedAuthToken()) ?? '' }));
});
afterAll(async () => {
  await terminate(fcdb(App.auth));
  await services.stop();
});

const device = new Map<string, string>();
beforeEach(async () => {
  device.clear();
  jest.mocked(SecureStore.getItemAsync).mockImplementation(async (key) => device.get(key) ?? null);
  jest.mocked(SecureStore.setItemAsync).mockImplementation(async (key, value) => void device.set(key, value));
  jest.mocked(SecureStore.deleteItemAsync).mockImplementation(async (key) => void device.delete(key));
  for (const app of [App.auth, App.dietTracker]) await signOut(fcauth(app));
});
afterEach(() => jest.restoreAllMocks());

const changeUser = jest.fn(async () => undefined);
let auth: ContextType<typeof AuthContext>;
function Reader() {
  auth = useContext(AuthContext);
  const { globalUser } = useGlobalMyself();
  return <Text>{auth.authorized ? `user ${globalUser?.id}` : 'nobody'}</Text>;
}

/**
 * Renders the session like the app does. Two components read the account, which must still be put into the store only
 * once.
 */
function open() {
  const types: string[] = [];
  const reducer = resettableReducer(combineReducers({ globalUsers: globalUsersReducers }));
  const store = configureStore({
    reducer: (state: Parameters<typeof reducer>[0], action) => {
      types.push(action.type);
      return reducer(state, action);
    },
    middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }),
  });
  const storage = { version: 11, purgeStore: async () => undefined };
  const noAction = () => async () => null;
  render(
    <Provider store={store}>
      <ConfigProvider
        config={getAppConfig()}
        storage={storage}
        actions={{ registerUser: noAction, updateUser: noAction }}
      >
        <AuthProvider>
          <FirebaseAuthWrapper changeUser={changeUser}>
            <Reader />
            <Reader />
          </FirebaseAuthWrapper>
        </AuthProvider>
      </ConfigProvider>
    </Provider>,
  );
  return { store, types };
}
const see = (text: string) => waitFor(() => expect(screen.getAllByText(text).map(() => text)).toEqual([text, text]));

async function enter({ store, types } = open()) {
  await see('nobody');
  const { user } = await act(() => signInAnonymously(fcauth(App.auth)));
  await act(() => authGlobalUser()(store.dispatch));
  await see(`user ${user.uid}`);
  return { store, types, user };
}

test('signs in to all Firebase apps at once, and shares one listener for the account', async () => {
  const { types, user } = await enter();
  expect(fcauth(App.dietTracker).currentUser?.uid).toBe(user.uid);
  expect(JSON.parse(device.get('authorization.token') ?? '')).toMatchObject({ value: await user.getIdToken() });
  expect(types.filter((type) => type === 'GLOBAL_USER_SET_MYSELF')).toHaveLength(1);
});

test('another user sees no data of the previous one', async () => {
  const app = await enter();
  responseCache.save('plans', {}, 'theirs');
  changeUser.mockClear();
  const from = app.types.length;
  await act(() => signOut(fcauth(App.auth)));
  await see('nobody');
  expect(device.has('authorization.token')).toBe(false);
  expect(responseCache.load('plans', {})).toBeUndefined();
  expect(changeUser).not.toHaveBeenCalled(); // the same user may come back
  const next = await enter(app);
  expect(changeUser.mock.calls).toEqual([[app.user.uid, next.user.uid]]);
  const drops = app.types.slice(from).filter((type) => /RESET_REDUX|VERSION|SET_MYSELF/.test(type));
  expect(drops).toEqual(['RESET_REDUX', 'SET_APP_STATE_VERSION', 'GLOBAL_USER_SET_MYSELF']);
});

test('signs in even if the device cannot store the token', async () => {
  jest.mocked(SecureStore.setItemAsync).mockRejectedValue(new Error('full'));
  jest.mocked(SecureStore.getItemAsync).mockRejectedValue(new Error('locked'));
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  await enter();
  expect(new Set(warn.mock.calls.map(([error]) => error.message))).toEqual(new Set(['locked', 'full']));
});

test.each([
  ['is refused', () => Promise.reject(new Error('unreachable'))],
  ['never comes', () => new Promise<string>(() => undefined)],
])('keeps a remembered user signed in if a new token %s', async (_, refresh) => {
  const { user } = await enter();
  screen.unmount();
  jest.spyOn(user, 'getIdToken').mockImplementation(refresh);
  open();
  await see(`user ${user.uid}`);
  expect(device.has('authorization.token')).toBe(false);
});

test('does not wait for a sign-in that was revoked', async () => {
  device.set('authorization.token', JSON.stringify({ value: 'revoked', expires: Date.now() / 1000 + 3600 }));
  open();
  await waitFor(() => expect(screen.queryAllByText('nobody')).toHaveLength(2), { timeout: 10_000 });
});

test('reports why a service refused to sign in the user, and can retry', async () => {
  const app = open();
  await see('nobody');
  const { fetch } = global;
  const refusal = jest
    .spyOn(global, 'fetch')
    .mockImplementation((url, init) =>
      String(url).endsWith('/tokens/custom') ? Promise.reject(new Error('unreachable')) : fetch(url, init),
    );
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const { user } = await act(() => signInAnonymously(fcauth(App.auth)));
  await waitFor(() => expect(auth.error).toMatchObject({ message: 'unreachable' }));
  expect(warn).toHaveBeenCalledWith(auth.error);
  expect(auth.authorized).toBe(false);
  refusal.mockRestore();
  await act(() => authGlobalUser()(app.store.dispatch));
  act(() => auth.retry?.());
  await see(`user ${user.uid}`);
  expect(auth.error).toBeUndefined();
});
