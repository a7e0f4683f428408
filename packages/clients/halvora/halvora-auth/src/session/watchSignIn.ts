/** For how long a start waits for a remembered sign-in to come back. */
const REMEMBERED_MS = 15_000;

export interface SignInFacts {
  /** Who is signed in to the family's account. */
  readonly accountId: string | null;
  /** Whether all database apps know the same user. */
  readonly everywhere: boolean;
  /** Whether a token was stored when the app started. */
  readonly remembered: boolean;
  /** Whether the wait for a remembered sign-in is over, or there is none any more. */
  readonly waited: boolean;
  /** Whether signing in to the other apps was tried since the last decision. */
  readonly attempted: boolean;
}

/** What follows from who is signed in where. */
export function decide({ accountId, everywhere, remembered, waited, attempted }: SignInFacts) {
  if (!accountId) return remembered && !waited ? 'wait' : 'unauthorized';
  if (everywhere) return 'authorized';
  return attempted ? 'unauthorized' : 'signIn';
}

interface SignInOptions {
  readonly remembered: boolean;
  /** The database apps; the family's account is the first. */
  readonly apps: readonly string[];
  /** Calls back once with who is signed in, and whenever somebody signs in or out. */
  readonly subscribe: (app: string, onChange: () => void) => () => void;
  readonly getUserId: (app: string) => string | null;
  /** What to store for requests, if anything. */
  readonly getFreshToken: () => Promise<string | null>;
  /** Whether the service says that the remembered sign-in has ended, as by a new password; silence is no answer. */
  readonly isOver: () => Promise<boolean>;
  readonly signInTo: (app: string) => Promise<void>;
  readonly onAccount: (id: string | null, token: string | null) => Promise<void>;
  readonly onDecided: (authorized: boolean, error: unknown) => void;
  readonly onError: (error: unknown) => void;
}

/**
 * Follows who is signed in to the family's account, signs the other database apps in after it, and tells what came of
 * it. It never looks at new tokens of the same user: it asks for one itself, and would run in circles.
 */
export function watchSignIn(options: SignInOptions) {
  const { remembered, apps, subscribe, getUserId, getFreshToken, isOver, signInTo, onAccount, onDecided, onError } =
    options;
  const [account = '', ...others] = apps;
  const reported = new Set<string>();
  let waited = false;
  let attempt: 'none' | 'running' | 'done' = 'none';
  let failure: unknown;
  let run = 0;
  let stopped = false;

  const elsewhere = () => others.filter((app) => getUserId(app) !== getUserId(account));

  async function signInElsewhere() {
    const accountId = getUserId(account);
    attempt = 'running';
    failure = undefined;
    try {
      await Promise.all(elsewhere().map((app) => signInTo(app)));
    } catch (error) {
      failure = error;
      onError(error);
    }
    // Nothing was tried yet for who has signed in with another account meanwhile.
    attempt = getUserId(account) === accountId ? 'done' : 'none';
  }

  async function step(): Promise<void> {
    if (apps.some((app) => !reported.has(app))) return;
    const mine = ++run;
    const isLatest = () => !stopped && mine === run;
    const token = await getFreshToken();
    if (!isLatest()) return;
    const accountId = getUserId(account);
    const facts = { accountId, everywhere: !elsewhere().length, remembered, waited, attempted: attempt === 'done' };
    const decision = decide(facts);
    if (decision === 'wait') {
      if (await isOver()) stopWaiting();
      return;
    }
    waited = true;
    await onAccount(accountId, token);
    if (!isLatest() || attempt === 'running') return;
    if (decision === 'signIn') {
      await signInElsewhere();
      return step();
    }
    attempt = 'none';
    onDecided(decision === 'authorized', decision === 'authorized' ? undefined : failure);
    failure = undefined;
  }

  function stopWaiting() {
    if (waited || stopped) return;
    waited = true;
    void step();
  }

  const remember = setTimeout(stopWaiting, REMEMBERED_MS);
  const stops = apps.map((app) =>
    subscribe(app, () => {
      reported.add(app);
      void step();
    }),
  );

  return {
    /** Tries once more to sign in to the other apps. */
    retry: () => void step(),
    stop() {
      stopped = true;
      clearTimeout(remember);
      for (const stop of stops) stop();
    },
  };
}
