import { withLimit } from 'core';
import type { StateStorage } from './persistence';

const STORE = 'root';
/** Some browsers take the request and never answer. */
const CONNECT_LIMIT_MS = 2000;

const settle = <T>(request: IDBRequest<T>) =>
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
  const database = await withLimit(settle(request), CONNECT_LIMIT_MS);
  database.onclose = forget;
  return database;
}

/** The browser may refuse its database or take it back; the next one who asks tries again. */
async function begin(mode: IDBTransactionMode) {
  opened ??= connect();
  opened.catch(forget);
  return (await opened).transaction(STORE, mode);
}

/** Resolves when the change is on the device for good. */
async function change(make: (store: IDBObjectStore) => void) {
  const transaction = await begin('readwrite');
  make(transaction.objectStore(STORE));
  transaction.commit(); // left to itself it would end later, and be lost with a page that is closed now
  await new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
}

/** One entry for each part of the state, in the browser's database. */
export const stateStorage: StateStorage = {
  async read() {
    const transaction = await begin('readonly');
    const store = transaction.objectStore(STORE);
    const entries = Promise.all([settle(store.getAllKeys()), settle(store.getAll())]);
    transaction.commit(); // or Safari would keep it with a page that is left now, and no later one could write
    const [keys, values] = await entries;
    return keys.map((key, i) => [String(key), values[i]]);
  },
  write: (entries) =>
    change((store) => {
      for (const [key, value] of entries) store.put(value, key);
    }),
  clear: () => change((store) => store.clear()),
};
