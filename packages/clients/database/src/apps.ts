import AsyncStorage from '@react-native-async-storage/async-storage';
import { App } from 'core';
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
import { guardStart } from './guardStart';

/** The settings of a Firebase project. */
export interface ClientAccount {
  readonly apiKey: string;
  readonly projectId: string;
  readonly authDomain?: string;
  readonly databaseURL?: string;
  readonly storageBucket?: string;
  readonly messagingSenderId?: string;
  readonly appId?: string;
  readonly measurementId?: string;
  /** The URL of the local backend, if that replaces Firebase. */
  readonly emulatorUrl?: string;
}

interface DatabaseApp {
  readonly app: FirebaseApp;
  readonly auth: firebaseAuth.Auth;
  readonly database: Firestore;
}

const apps = new Map<string, DatabaseApp>();

// Only the React Native build of Firebase Auth exports this; its type definitions describe the browser build.
const { getReactNativePersistence } = firebaseAuth as unknown as {
  getReactNativePersistence?: (storage: typeof AsyncStorage) => firebaseAuth.Persistence;
};

function createAuth(app: FirebaseApp, emulatorUrl?: string) {
  // Some private windows have no IndexedDB, so browsers get a second option.
  const persistence =
    Platform.OS === 'web'
      ? [firebaseAuth.indexedDBLocalPersistence, firebaseAuth.browserLocalPersistence]
      : getReactNativePersistence?.(AsyncStorage);
  const auth = firebaseAuth.initializeAuth(app, { persistence });
  if (emulatorUrl) firebaseAuth.connectAuthEmulator(auth, emulatorUrl, { disableWarnings: true });
  return auth;
}

// Browsers allow six connections to a host, for all tabs together. So each tab uses its own subdomain of localhost.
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

/** Creates a Firebase app for each alias, unless it exists already. */
export function initializeFirebase({
  apps: wanted,
  defaultApp = App.auth,
}: {
  apps: readonly { alias: string; clientAccount: ClientAccount }[];
  defaultApp?: string;
}) {
  const isFirst = !apps.size;
  for (const { alias, clientAccount } of wanted) {
    if (apps.has(alias)) continue;
    const { emulatorUrl, ...settings } = clientAccount;
    const app = initializeApp(settings, alias === defaultApp ? undefined : alias);
    apps.set(alias, { app, auth: createAuth(app, emulatorUrl), database: createDatabase(app, emulatorUrl) });
  }
  if (isFirst) guardStart(Promise.all([...apps.values()].map(({ auth }) => auth.authStateReady())));
}

function getApp(alias: string) {
  const app = apps.get(alias);
  if (!app) throw new Error(`App "${alias}" was not initialized`);
  return app;
}

export const fcdb = (alias: string) => getApp(alias).database;
export const fcauth = (alias: string) => getApp(alias).auth;

/** Makes Firestore reconnect immediately. After a long time offline, it only tries about once a minute. */
export async function reconnectDatabases() {
  for (const { database } of apps.values()) {
    await disableNetwork(database);
    await enableNetwork(database);
  }
}
