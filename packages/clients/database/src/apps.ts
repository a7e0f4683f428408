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

function createAuth(app: FirebaseApp, emulatorUrl?: string) {
  const persistence =
    Platform.OS === 'web'
      ? [firebaseAuth.indexedDBLocalPersistence, firebaseAuth.browserLocalPersistence] // some private windows lack the first
      : getReactNativePersistence?.(AsyncStorage);
  const auth = firebaseAuth.initializeAuth(app, { persistence });
  if (emulatorUrl) firebaseAuth.connectAuthEmulator(auth, emulatorUrl, { disableWarnings: true });
  return auth;
}

// A browser opens six connections to a host at most, for all tabs together: each tab has another name for the local one.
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

/** Has the databases ask at once: after a long time without a network, they do so about once a minute. */
export async function reconnectDatabases() {
  for (const { database } of apps.values()) {
    await disableNetwork(database);
    await enableNetwork(database);
  }
}
