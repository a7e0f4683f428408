import { HOUR_S } from 'core';
import { onDeviceEvent } from 'halvora-utils';
import {
  changeTokens,
  EMITTER_AUTH_TOKEN_CHANGED,
  getRefreshedAuthToken,
  removeAuthToken,
  setAuthToken,
} from './token';

let mockUser: { uid: string; getIdToken: (isForced: boolean) => Promise<string> } | null;
jest.mock('database', () => ({
  fcauth: () => ({
    get currentUser() {
      return mockUser;
    },
  }),
}));
jest.mock('./storage', () => require('./storage.web'));

beforeEach(() => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  mockUser = { uid: 'ann', getIdToken: async (isForced) => (isForced ? 'new' : 'cached') };
});
afterEach(() => jest.useRealTimers());

test.each([
  ['is used until one minute before it expires', HOUR_S - 61, 'stored', []],
  ['is renewed in its last minute, and passed to listeners', HOUR_S - 60, 'new', ['new']],
])('a token %s', async (_, age, sent, told) => {
  const heard: unknown[] = [];
  const stop = onDeviceEvent(EMITTER_AUTH_TOKEN_CHANGED, (token) => heard.push(token));
  await setAuthToken('stored');
  jest.advanceTimersByTime(age * 1000);
  expect(await getRefreshedAuthToken()).toBe(sent);
  expect(heard).toEqual(told);
  stop();
});

test('returns no token if nobody is signed in', async () => {
  await removeAuthToken();
  mockUser = null;
  expect(await getRefreshedAuthToken()).toBeNull();
});

test('does not pass on the new token of a user who has signed out meanwhile', async () => {
  await removeAuthToken();
  const passOn = jest.fn();
  const stop = onDeviceEvent(EMITTER_AUTH_TOKEN_CHANGED, passOn);
  const getIdToken = async () => {
    mockUser = null;
    return 'late';
  };
  mockUser = { uid: 'ann', getIdToken };
  await getRefreshedAuthToken();
  expect(passOn).not.toHaveBeenCalled();
  stop();
});

test('waits for the new token while the old one is being invalidated', async () => {
  await setAuthToken('stored');
  const changed = changeTokens(async () => {
    await Promise.resolve();
    await setAuthToken('next');
  });
  expect(await getRefreshedAuthToken()).toBe('next');
  await changed;
});
