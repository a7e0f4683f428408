import type { StateStorage } from './persistence';

const STORE = 'root';

const settle = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

let opened: Promise<IDBDatabase> | undefined;
function open() {
  const request = indexedDB.open('tolvek', 1);
  request.onupgradeneeded = () => request.result.createObjectStore(STORE);
  return settle(request);
}

async function access(mode: IDBTransactionMode) {
  opened ??= open();
  return (await opened).transaction(STORE, mode).objectStore(STORE);
}

/** One entry for each part of the state, in the browser's database. */
export const stateStorage: StateStorage = {
  async read() {
    const store = await access('readonly');
    const [keys, values] = await Promise.all([settle(store.getAllKeys()), settle(store.getAll())]);
    return keys.map((key, i) => [String(key), values[i]] as const);
  },
  async write(key, value) {
    await settle((await access('readwrite')).put(value, key));
  },
  async clear() {
    await settle((await access('readwrite')).clear());
  },
};
