import AsyncStorage from '@react-native-async-storage/async-storage';
import { App, withLimit } from 'core';
import { type FirebaseApp, initializeApp } from 'firebase/app';
import * as firebaseAuth from 'firebase/auth';
import {
  connectFirestoreEmulator,
  disableNetwork,
  enableNetwork,
  type Firestore,
  initializeFirestore,
} from 'firebase/firestore';
import { Platform } from 'react-native';

/** The settings of one database project. */
export interface ClientAccount {
  readonly apiKey: string;
  readonly projectId: string;
  readonly authDomain?: string;
  readonly databaseURL?: string;
  readonly storageBucket?: string;
  readonly messagingSenderId?: string;
  readonly appId?: string;
  readonly measurementId?: string;
  /** Where local services stand in for the project. */
  readonly emulatorUrl?: string;
}

interface DatabaseApp {
  readonly app: FirebaseApp;
  readonly auth: firebaseAuth.Auth;
  readonly database: Firestore;
}

const apps = new Map<string, DatabaseApp>();

// The build for phones has it; the typings, made for browsers, do not.
const { getReactNativePersistence } = firebaseAuth as unknown as {
  getReactNativePersistence?: (storage: typeof AsyncStorage) => firebaseAuth.Persistence;
};

const SIGN_IN_SERVICE = /\b(identitytoolkit|securetoken)\.googleapis\.com\//;
/** For how long a start waits for a sign-in service that takes the request and stays silent. */
const START_LIMIT_MS = 5000;
/** With which the service refuses a user; all that is above is its own trouble. */
const REFUSED = 400;
let isStarting = true;

/** Whether a call to the sign-in service shows an identity token that has run out, or that is from the future. */
function isOutOfTime(body: unknown) {
  const [, claims = ''] = /"idToken":"[^.]*\.([^.]*)/.exec(String(body)) ?? [];
  const { iat, exp } = JSON.parse(atob(claims.replace(/-/g, '+').replace(/_/g, '/')) || '{}');
  const now = Date.now() / 1000;
  return now < iat || now > exp;
}

/**
 * At its start the library asks for who was signed in, and forgets them for good unless they are confirmed or nobody
 * can be reached: whoever came without an account would lose all. So a service in trouble counts as out of reach, and
 * one that refuses an old token, too: the library takes that for a new one when the device's clock was put back. The
 * app then asks for another, which decides.
 */
function keepSignedIn() {
  const { fetch } = globalThis;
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
 * Safari keeps a page that was left for the way back, and with it what the library was just reading, as it does all the
 * time: the next start would wait for that without end. A transaction that is committed early needs its page no more.
 */
function commitEarly() {
  const { transaction } = IDBDatabase.prototype;
  IDBDatabase.prototype.transaction = function (...settings) {
    const begun = transaction.apply(this, settings);
    if (READ_AT_STARTS.includes(this.name)) queueMicrotask(() => begun.commit());
    return begun;
  };
}

function createAuth(app: FirebaseApp, emulatorUrl?: string) {
  const persistence =
    Platform.OS === 'web'
      ? [firebaseAuth.indexedDBLocalPersistence, firebaseAuth.browserLocalPersistence] // some private windows lack the first
      : getReactNativePersistence?.(AsyncStorage);
  const auth = firebaseAuth.initializeAuth(app, { persistence });
  if (emulatorUrl) firebaseAuth.connectAuthEmulator(auth, emulatorUrl, { disableWarnings: true });
  return auth;
}

// A browser opens no more than six connections to one host, over all tabs: there each tab has a host name of its own.
const tab = Math.random().toString(36).slice(2, 8);

function createDatabase(app: FirebaseApp, emulatorUrl?: string) {
  const database = initializeFirestore(app, { experimentalForceLongPolling: true });
  if (emulatorUrl) {
    const { hostname, port } = new URL(emulatorUrl);
    const isLoopback = Platform.OS === 'web' && ['127.0.0.1', 'localhost'].includes(hostname);
    connectFirestoreEmulator(database, isLoopback ? `t${tab}.localhost` : hostname, Number(port));
  }
  return database;
}

/** Opens the apps by their aliases, each once. */
export function initializeFirebase({
  apps: wanted,
  defaultApp = App.auth,
}: {
  apps: readonly { alias: string; clientAccount: ClientAccount }[];
  defaultApp?: string;
}) {
  if (!apps.size) {
    keepSignedIn();
    if (Platform.OS === 'web' && 'IDBDatabase' in globalThis) commitEarly(); // an iPhone in lockdown mode has none
  }
  for (const { alias, clientAccount } of wanted) {
    if (apps.has(alias)) continue;
    const { emulatorUrl, ...settings } = clientAccount;
    const app = initializeApp(settings, alias === defaultApp ? undefined : alias);
    apps.set(alias, { app, auth: createAuth(app, emulatorUrl), database: createDatabase(app, emulatorUrl) });
  }
  void Promise.all([...apps.values()].map(({ auth }) => auth.authStateReady())).then(() => {
    isStarting = false;
  });
}

function getApp(alias: string) {
  const app = apps.get(alias);
  if (!app) throw new Error(`App "${alias}" was not initialized`);
  return app;
}

export const fcdb = (alias: string) => getApp(alias).database;
export const fcauth = (alias: string) => getApp(alias).auth;

/** Has the databases ask at once: after a long time without a network, they do so about once a minute. */
export async function reconnectDatabases() {
  for (const { database } of apps.values()) {
    await disableNetwork(database);
    await enableNetwork(database);
  }
}
