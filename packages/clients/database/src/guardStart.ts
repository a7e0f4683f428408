import { withLimit } from 'core';

const SIGN_IN_SERVICE = /\b(identitytoolkit|securetoken)\.googleapis\.com\//;
/** For how long a start waits for a sign-in service that takes the request and stays silent. */
const START_LIMIT_MS = 5000;
/** With which the service refuses a user; all that is above is its own trouble. */
const REFUSED = 400;

/** Whether a call to the sign-in service shows an identity token that has run out, or that is from the future. */
function isOutOfTime(body: unknown) {
  const [, claims = ''] = /"idToken":"[^.]*\.([^.]*)/.exec(String(body)) ?? [];
  const { iat, exp } = JSON.parse(atob(claims.replace(/-/g, '+').replace(/_/g, '/')) || '{}');
  const now = Date.now() / 1000;
  return now < iat || now > exp;
}

/**
 * At its start the library asks the service to confirm the user whom the device remembers. On any other answer it forgets
 * them for good, and who came without an account would lose all; it keeps them only when nobody can be reached. So the
 * service counts as out of reach while it is in trouble, and when all that is wrong is the time of the token: the library
 * sends an old one when the device's clock was put back. The app then asks for a new one, which decides.
 */
function keepSignedIn(started: Promise<unknown>) {
  const { fetch } = globalThis;
  let isStarting = true;
  void started.then(() => {
    isStarting = false;
  });
  globalThis.fetch = async (input, init) => {
    const reply = fetch(input, init);
    if (!SIGN_IN_SERVICE.test(String(input))) return reply;
    const { status } = await (isStarting ? withLimit(reply, START_LIMIT_MS) : reply);
    if (status > REFUSED || (status === REFUSED && isStarting && isOutOfTime(init?.body)))
      throw new TypeError(`The sign-in service failed with ${status}`);
    return reply;
  };
}

/** Each of the library's transactions there makes one request, at once. Those of its other databases may make more. */
const READ_AT_STARTS = ['firebaseLocalStorageDb', 'firebase-heartbeat-database'];

/**
 * Safari freezes a page that is left, so that the way back is quick. What the library was reading at that moment would stay
 * open, and the next start wait behind it without end. A transaction that is committed early ends without its page.
 */
function commitEarly() {
  const { transaction } = IDBDatabase.prototype;
  IDBDatabase.prototype.transaction = function (...settings) {
    const begun = transaction.apply(this, settings);
    if (READ_AT_STARTS.includes(this.name)) queueMicrotask(() => begun.commit());
    return begun;
  };
}

/** Keeps the library from losing users, or waiting for ever, while it starts. */
export function guardStart(started: Promise<unknown>) {
  keepSignedIn(started);
  if ('IDBDatabase' in globalThis) commitEarly(); // phones have none, nor has an iPhone's browser in lockdown mode
}
