import type { Store } from '@reduxjs/toolkit';
import { createQueue, isRecord } from 'core';

const WRITE_PAUSE_MS = 500;
const LONGEST_PAUSE_MS = 10_000;
/**
 * The pause after a write, as a multiple of its duration. Writing a large slice blocks the JS thread, and scrolling
 * with it.
 */
const PAUSE_RATIO = 20;

type Slices = Readonly<Record<string, unknown>>;
export type Entry = readonly [key: string, value: unknown];

export interface StateStorage {
  read(): Promise<readonly Entry[]>;
  /** Resolves when all entries are stored permanently. */
  write(entries: readonly Entry[]): Promise<void>;
  clear(): Promise<void>;
}

export interface Persistor {
  /** Resolves when the stored state is restored, or when reading it has failed. */
  readonly restored: Promise<void>;
  /** Deletes the stored state. Later changes are stored again. */
  purge(): Promise<void>;
  flush(): Promise<void>;
  /**
   * Deletes the stored state, and stores nothing more until the app restarts. For a state that makes rendering fail.
   */
  abandon(): Promise<void>;
}

/** Removes running requests: they end with the app, and the functions that cancel them can't be stored. */
function withoutRunningRequests(slice: unknown): unknown {
  if (!isRecord(slice)) return slice;
  if (!isRecord(slice.states))
    return Object.fromEntries(Object.entries(slice).map(([key, value]) => [key, withoutRunningRequests(value)]));
  const ended = Object.entries(slice.states).filter(([, state]) => !(state as { loading: boolean }).loading);
  return { ...slice, states: Object.fromEntries(ended) };
}

/** Restores the stored state, then stores every slice shortly after it has changed. */
export function persist(
  store: Store<Slices>,
  storage: StateStorage,
  restore: (state: Slices) => void,
  onError: (error: unknown) => void,
): Persistor {
  let saved: Slices = {};
  let pending: ReturnType<typeof setTimeout> | undefined;
  let pause = WRITE_PAUSE_MS;
  const inTurn = createQueue();
  let isAbandoned = false;

  function enqueue(work: () => Promise<void>) {
    clearTimeout(pending);
    pending = undefined;
    return inTurn(work);
  }

  async function start() {
    try {
      restore(Object.fromEntries(await storage.read()));
      saved = store.getState();
    } catch (error) {
      onError(error);
    }
    store.subscribe(() => {
      pending ??= setTimeout(flush, pause);
    });
  }

  async function writeChanged() {
    if (isAbandoned) return;
    const state = store.getState();
    const changed = Object.keys(state).filter((key) => state[key] !== saved[key]);
    if (!changed.length) return;
    const since = performance.now();
    try {
      await storage.write(changed.map((key) => [key, withoutRunningRequests(state[key])]));
      saved = state;
    } catch (error) {
      onError(error); // the next change tries again
    }
    pause = Math.min(Math.max(WRITE_PAUSE_MS, PAUSE_RATIO * (performance.now() - since)), LONGEST_PAUSE_MS);
  }

  const flush = () => enqueue(writeChanged);

  return {
    restored: enqueue(start),
    flush,
    purge: () =>
      enqueue(() => {
        saved = {};
        return storage.clear();
      }),
    abandon: () => {
      isAbandoned = true;
      return enqueue(storage.clear);
    },
  };
}
