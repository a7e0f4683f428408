import { withTimeout } from 'core';
import type { StateStorage } from './persistence';

const STORE = 'root';
/** Some browsers never respond when IndexedDB is opened. The app then starts without the stored state. */
const CONNECT_LIMIT_MS = 2000;

const toPromise = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

let opened: Promise<IDBDatabase> | undefined;
const forget = () => {
  opened = undefined;
};

async function connect() {
  const request = indexedDB.open('tolvek', 1);
  request.onupgradeneeded = () => request.result.createObjectStore(STORE);
  const database = await withTimeout(toPromise(request), CONNECT_LIMIT_MS);
  database.onclose = forget;
  return database;
}

/** Starts a transaction. If the browser refuses to open the database, or closes it later, the next call tries again. */
async function startTransaction(mode: IDBTransactionMode) {
  opened ??= connect();
  opened.catch(forget);
  return (await opened).transaction(STORE, mode);
}

/** Resolves when the change is stored permanently. */
async function change(make: (store: IDBObjectStore) => void) {
  const transaction = await startTransaction('readwrite');
  make(transaction.objectStore(STORE));
  // By itself, the browser would commit later, and the change would be lost if the page is closed now.
  transaction.commit();
  await new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
}

export const stateStorage: StateStorage = {
  async read() {
    const transaction = await startTransaction('readonly');
    const store = transaction.objectStore(STORE);
    const entries = Promise.all([toPromise(store.getAllKeys()), toPromise(store.getAll())]);
    // If the user leaves the page now, Safari keeps it in the back/forward cache. Without this commit, the transaction
    // would stay open there and block all later writes.
    transaction.commit();
    const [keys, values] = await entries;
    return keys.map((key, i) => [String(key), values[i]]);
  },
  write: (entries) =>
    change((store) => {
      for (const [key, value] of entries) store.put(value, key);
    }),
  clear: () => change((store) => store.clear()),
};
