import type { Store } from '@reduxjs/toolkit';
import { isRecord } from 'core';

const WRITE_PAUSE_MS = 500;

type Slices = Readonly<Record<string, unknown>>;

export interface StateStorage {
  read(): Promise<readonly (readonly [key: string, value: unknown])[]>;
  write(key: string, value: unknown): Promise<void>;
  clear(): Promise<void>;
}

export interface Persistor {
  /** Resolves when the stored state is back, or cannot be had. */
  readonly restored: Promise<void>;
  /** Deletes the stored copy; what changes after it is stored again. */
  purge(): Promise<void>;
  /** Stores at once what has changed. */
  flush(): Promise<void>;
}

/** A request that still runs belongs to this run of the app alone, and its cancel handle cannot be stored. */
function withoutRunning(slice: unknown): unknown {
  if (!isRecord(slice)) return slice;
  if (!isRecord(slice.states))
    return Object.fromEntries(Object.entries(slice).map(([key, value]) => [key, withoutRunning(value)]));
  const ended = Object.entries(slice.states).filter(([, state]) => !(state as { loading: boolean }).loading);
  return { ...slice, states: Object.fromEntries(ended) };
}

/** Keeps a copy of the state: each part is written when it has changed, a while after it did. */
export function persist(
  store: Store<Slices>,
  storage: StateStorage,
  restore: (state: Slices) => void,
  onError: (error: unknown) => void,
): Persistor {
  let saved: Slices = {};
  let pending: ReturnType<typeof setTimeout> | undefined;
  let queue = Promise.resolve();

  const enqueue = (work: () => Promise<void>) => {
    queue = queue.then(work);
    return queue;
  };

  async function writeChanged() {
    const state = store.getState();
    const changed = Object.keys(state).filter((key) => state[key] !== saved[key]);
    for (const key of changed) {
      try {
        await storage.write(key, withoutRunning(state[key]));
        saved = { ...saved, [key]: state[key] };
      } catch (error) {
        onError(error); // the next change tries again
      }
    }
  }

  function flush() {
    clearTimeout(pending);
    pending = undefined;
    return enqueue(writeChanged);
  }

  async function start() {
    try {
      restore(Object.fromEntries(await storage.read()));
    } catch (error) {
      onError(error);
    }
    saved = store.getState();
    store.subscribe(() => {
      pending ??= setTimeout(flush, WRITE_PAUSE_MS);
    });
  }

  return {
    restored: start(),
    flush,
    purge() {
      clearTimeout(pending);
      pending = undefined;
      return enqueue(async () => {
        await storage.clear();
        saved = {};
      });
    },
  };
}
