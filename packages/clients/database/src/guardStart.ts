import { withTimeout } from 'core';

const SIGN_IN_SERVICE = /\b(identitytoolkit|securetoken)\.googleapis\.com\//;
/** The request that sends the persisted user's ID token to the service, to confirm the user. */
const CONFIRMATION = /\/accounts:lookup\b/;
/** How long to wait for the sign-in service at start-up if it accepts a request but never responds. */
const START_LIMIT_MS = 5000;
/**
 * With this status, the service rejects a user, who is then signed out. Higher ones mean that the service itself has a
 * problem, so the user must stay signed in.
 */
const REFUSED = 400;

/**
 * At start-up, Firebase Auth asks the sign-in service to confirm the persisted user. After an error response, it signs
 * the user out, and anonymous users lose all their data. After a network error, the user stays signed in. So this
 * function turns error responses into network errors in two cases:
 * - The service itself has a problem.
 * - The service refuses the ID token. Perhaps it has only expired: Firebase sends an expired token if the device clock
 *   was set back. Once Firebase has started, `FirebaseAuthWrapper` requests a new token, and Firebase signs the user
 *   out only if the service refuses to issue one.
 */
function keepSignedIn(started: Promise<unknown>) {
  const { fetch } = globalThis;
  let isStarting = true;
  void started.then(() => {
    isStarting = false;
  });
  globalThis.fetch = async (input, init) => {
    const reply = fetch(input, init);
    const url = String(input);
    if (!SIGN_IN_SERVICE.test(url)) return reply;
    const { status } = await (isStarting ? withTimeout(reply, START_LIMIT_MS) : reply);
    if (status > REFUSED || (status === REFUSED && isStarting && CONFIRMATION.test(url)))
      throw new TypeError(`The sign-in service failed with ${status}`);
    return reply;
  };
}

/**
 * Firebase's IndexedDB databases in which each transaction makes a single request, immediately. In Firebase's other
 * databases, a transaction may make more requests later, so it must not be committed early.
 */
const SINGLE_REQUEST_DATABASES = ['firebaseLocalStorageDb', 'firebase-heartbeat-database'];

/**
 * Safari freezes a page when the user leaves it, to restore it quickly. A Firebase transaction that is open at that
 * moment would stay open and block the next start forever. So this function commits transactions immediately:
 * they then finish even if the page is frozen.
 */
function commitEarly() {
  const { transaction } = IDBDatabase.prototype;
  IDBDatabase.prototype.transaction = function (...settings) {
    const begun = transaction.apply(this, settings);
    if (SINGLE_REQUEST_DATABASES.includes(this.name)) queueMicrotask(() => begun.commit());
    return begun;
  };
}

/** Keeps Firebase from signing out the user, or waiting forever, while it starts. */
export function guardStart(started: Promise<unknown>) {
  keepSignedIn(started);
  if ('IDBDatabase' in globalThis) commitEarly(); // missing on phones, and in browsers on an iPhone in Lockdown Mode
}
