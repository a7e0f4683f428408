import type { Store } from '@reduxjs/toolkit';
import { createQueue, isRecord } from 'core';

const WRITE_PAUSE_MS = 500;
const LONGEST_PAUSE_MS = 10_000;
/** How many times as long as a write the pause after it is: while a large state is written, scrolling stutters. */
const PAUSE_RATIO = 20;

type Slices = Readonly<Record<string, unknown>>;
export type Entry = readonly [key: string, value: unknown];

export interface StateStorage {
  read(): Promise<readonly Entry[]>;
  /** Resolves when all of them are safe. */
  write(entries: readonly Entry[]): Promise<void>;
  clear(): Promise<void>;
}

export interface Persistor {
  /** Resolves when the stored state is back, or cannot be had. */
  readonly restored: Promise<void>;
  /** Deletes the stored copy; what changes after it is stored again. */
  purge(): Promise<void>;
  /** Stores at once what has changed. */
  flush(): Promise<void>;
  /** Deletes the stored copy and stores no more, so that a state that cannot be rendered ends with this run. */
  abandon(): Promise<void>;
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
  /** The state of which the storage has a copy. */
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
      await storage.write(changed.map((key) => [key, withoutRunning(state[key])]));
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
