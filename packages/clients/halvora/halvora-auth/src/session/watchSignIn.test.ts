import { decide, watchSignIn } from './watchSignIn';

const nobody = { accountId: null, everywhere: true, remembered: false, waited: false, attempted: false };
test.each([
  [{}, 'unauthorized'],
  [{ remembered: true }, 'wait'],
  [{ remembered: true, waited: true }, 'unauthorized'],
  [{ accountId: 'a' }, 'authorized'],
  [{ accountId: 'a', everywhere: false }, 'signIn'],
  [{ accountId: 'a', everywhere: false, attempted: true }, 'unauthorized'],
])('%j: %s', (facts, decision) => {
  expect(decide({ ...nobody, ...facts })).toBe(decision);
});

/**
 * Simulates Firebase Auth with two Firebase apps: "auth" with the users' accounts, and "own" with the data of this app.
 */
function setUp({ remembered = false, users = {} as Record<string, string> } = {}) {
  const listeners: Record<string, () => void> = {};
  const decisions: (string | boolean)[] = [];
  const signIn = (app: string, id?: string) => {
    if (id) users[app] = id;
    else delete users[app];
    listeners[app]?.();
  };
  const options = {
    remembered,
    apps: ['auth', 'own'],
    subscribe: (app: string, onChange: () => void) => {
      listeners[app] = onChange;
      queueMicrotask(onChange);
      return () => {
        delete listeners[app];
      };
    },
    getUserId: (app: string) => users[app] ?? null,
    getFreshToken: jest.fn(async () => (users.auth ? `token of ${users.auth}` : null)),
    isRevoked: jest.fn(async () => false),
    signInTo: jest.fn(async (app: string) => signIn(app, users.auth)),
    onAccount: jest.fn(async () => undefined),
    onDecided: (authorized: boolean, error: unknown) =>
      decisions.push(error ? `${authorized}: ${(error as Error).message}` : authorized),
    onError: jest.fn(),
  };
  return { options, decisions, signIn, watch: watchSignIn(options) };
}
const pass = async (ms = 0) => {
  await jest.advanceTimersByTimeAsync(ms);
  for (let i = 0; i < 50; i++) await Promise.resolve();
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('does not wait for a new user, and signs them in to all apps at once', async () => {
  const { options, decisions, signIn } = setUp();
  await pass();
  expect(decisions).toEqual([false]);
  signIn('auth', 'a');
  await pass();
  expect(decisions).toEqual([false, true]);
  expect(options.signInTo.mock.calls).toEqual([['own']]);
  expect(options.onAccount).toHaveBeenLastCalledWith('a', 'token of a');
});

test('waits for a remembered user, but not longer than 15 seconds', async () => {
  const late = setUp({ remembered: true });
  await pass(5000);
  expect(late.decisions).toEqual([]);
  late.signIn('own', 'a');
  late.signIn('auth', 'a');
  await pass();
  expect(late.decisions).toEqual([true]);

  const never = setUp({ remembered: true });
  await pass(14_000);
  expect(never.decisions).toEqual([]);
  await pass(1000);
  expect(never.decisions).toEqual([false]);
});

test('does not wait for a remembered sign-in that was revoked', async () => {
  const { options, decisions } = setUp({ remembered: true });
  options.isRevoked.mockResolvedValueOnce(true);
  await pass();
  expect(decisions).toEqual([false]);
});

test('reports why signing in to a service failed, and can retry', async () => {
  const { options, decisions, watch } = setUp({ users: { auth: 'a' } });
  options.signInTo.mockRejectedValueOnce(new Error('busy'));
  await pass();
  expect(decisions).toEqual(['false: busy']);
  watch.retry();
  await pass();
  expect(decisions).toEqual(['false: busy', true]);
});

test('replaces another user who is still signed in to one of the apps', async () => {
  const { options, decisions } = setUp({ users: { auth: 'new', own: 'old' } });
  await pass();
  expect(options.signInTo).toHaveBeenCalledTimes(1);
  expect(decisions).toEqual([true]);
});

test('signs in a user who switches accounts while the first one is being signed in', async () => {
  const { options, decisions, signIn } = setUp({ users: { auth: 'wrong' } });
  options.signInTo.mockImplementationOnce(async (app) => {
    signIn('auth', 'right');
    signIn(app, 'wrong');
  });
  await pass();
  expect(decisions).toEqual([true]);
});

test('does not wait for a slow service to sign in a user who has given up', async () => {
  const { options, decisions, signIn } = setUp({ users: { auth: 'first' } });
  options.signInTo.mockReturnValueOnce(new Promise(() => undefined));
  await pass();
  signIn('auth');
  await pass();
  signIn('auth', 'second');
  await pass();
  expect(decisions).toEqual([false, true]);
});

test('reports nothing after it was stopped', async () => {
  const { decisions, watch } = setUp({ users: { auth: 'a', own: 'a' } });
  watch.stop();
  await pass(20_000);
  expect(decisions).toEqual([]);
});
