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

/** Two apps whose users change as a real sign-in service would have them. */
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
    isOver: jest.fn(async () => false),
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

test('a newcomer is decided at once, and signs in everywhere with one sign-in', async () => {
  const { options, decisions, signIn } = setUp();
  await pass();
  expect(decisions).toEqual([false]);
  signIn('auth', 'a');
  await pass();
  expect(decisions).toEqual([false, true]);
  expect(options.signInTo.mock.calls).toEqual([['own']]);
  expect(options.onAccount).toHaveBeenLastCalledWith('a', 'token of a');
});

test('a remembered user who comes back late is waited for, but not for ever', async () => {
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

test('a remembered sign-in that has ended is not waited for', async () => {
  const { options, decisions } = setUp({ remembered: true });
  options.isOver.mockResolvedValueOnce(true);
  await pass();
  expect(decisions).toEqual([false]);
});

test('a service that refuses its token ends in a decision with the reason, and can be asked again', async () => {
  const { options, decisions, watch } = setUp({ users: { auth: 'a' } });
  options.signInTo.mockRejectedValueOnce(new Error('busy'));
  await pass();
  expect(decisions).toEqual(['false: busy']);
  watch.retry();
  await pass();
  expect(decisions).toEqual(['false: busy', true]);
});

test('an app that still knows another user is signed in anew', async () => {
  const { options, decisions } = setUp({ users: { auth: 'new', own: 'old' } });
  await pass();
  expect(options.signInTo).toHaveBeenCalledTimes(1);
  expect(decisions).toEqual([true]);
});

test('who signs in with another account before the first has got in everywhere gets in', async () => {
  const { options, decisions, signIn } = setUp({ users: { auth: 'wrong' } });
  options.signInTo.mockImplementationOnce(async (app) => {
    signIn('auth', 'right');
    signIn(app, 'wrong');
  });
  await pass();
  expect(decisions).toEqual([true]);
});

test('after its end it says nothing more', async () => {
  const { decisions, watch } = setUp({ users: { auth: 'a', own: 'a' } });
  watch.stop();
  await pass(20_000);
  expect(decisions).toEqual([]);
});
