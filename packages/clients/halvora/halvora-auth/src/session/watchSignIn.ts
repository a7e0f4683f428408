/** How long the app waits at the start for Firebase Auth to restore a remembered sign-in. */
const REMEMBERED_MS = 15_000;

interface SignInFacts {
  readonly accountId: string | null;
  /** Whether the same user is signed in to all Firebase apps. */
  readonly everywhere: boolean;
  /** Whether a token was stored when the app started. */
  readonly remembered: boolean;
  /** Whether the wait for a remembered sign-in is over. */
  readonly waited: boolean;
  /** Whether the app has just tried to sign in to all Firebase apps. Trying again at once could loop forever. */
  readonly attempted: boolean;
}

export function decide({ accountId, everywhere, remembered, waited, attempted }: SignInFacts) {
  if (!accountId) return remembered && !waited ? 'wait' : 'unauthorized';
  if (everywhere) return 'authorized';
  return attempted ? 'unauthorized' : 'signIn';
}

interface SignInOptions {
  readonly remembered: boolean;
  /** The names of the Firebase apps. Users sign in to the first one; `signInTo` then signs them in to the others. */
  readonly apps: readonly string[];
  /** Calls `onChange` as soon as the current user is known, and whenever somebody signs in or out. */
  readonly subscribe: (app: string, onChange: () => void) => () => void;
  readonly getUserId: (app: string) => string | null;
  readonly getFreshToken: () => Promise<string | null>;
  /** Whether the remembered sign-in was revoked, for example by a new password. False without a response. */
  readonly isRevoked: () => Promise<boolean>;
  readonly signInTo: (app: string) => Promise<void>;
  readonly onAccount: (id: string | null, token: string | null) => Promise<void>;
  readonly onDecided: (authorized: boolean, error: unknown) => void;
  readonly onError: (error: unknown) => void;
}

/**
 * Watches who is signed in to the first Firebase app, signs the same user in to the others, and reports the result.
 * `subscribe` must not report new tokens of the same user: this function requests a new token after each report, which
 * would start an endless loop.
 */
export function watchSignIn(options: SignInOptions) {
  const { remembered, apps, subscribe, getUserId, getFreshToken, isRevoked, signInTo, onAccount, onDecided, onError } =
    options;
  const [account = '', ...others] = apps;
  const reported = new Set<string>();
  let waited = false;
  let run = 0;
  let stopped = false;

  const getPendingApps = () => others.filter((app) => getUserId(app) !== getUserId(account));

  /** Called after each change. A call ends early as soon as a later one has begun, for example for another user. */
  async function step() {
    if (apps.some((app) => !reported.has(app))) return;
    const mine = ++run;
    const isLatest = () => !stopped && mine === run;
    const token = await getFreshToken();
    if (!isLatest()) return;
    const accountId = getUserId(account);
    const decideNow = (attempted: boolean) =>
      decide({ accountId, everywhere: !getPendingApps().length, remembered, waited, attempted });
    let decision = decideNow(false);
    if (decision === 'wait') {
      if (await isRevoked()) stopWaiting();
      return;
    }
    waited = true;
    await onAccount(accountId, token);
    if (!isLatest()) return;
    let failure: unknown;
    if (decision === 'signIn') {
      try {
        await Promise.all(getPendingApps().map((app) => signInTo(app)));
      } catch (error) {
        failure = error;
        onError(error);
      }
      if (!isLatest()) return;
      decision = decideNow(true);
    }
    onDecided(decision === 'authorized', failure);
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
    retry: () => void step(),
    stop() {
      stopped = true;
      clearTimeout(remember);
      for (const stop of stops) stop();
    },
  };
}
