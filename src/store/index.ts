import { configureStore as createStore } from '@reduxjs/toolkit';
import { captureError } from 'halvora-utils';
import { persist } from './persistence';
import { RESTORED, type RootState, rootReducer } from './rootReducer';
import { stateStorage } from './storage';

/** Counts up whenever stored state of an older app could not be read any more. */
export const CURRENT_STATE_VERSION = 11;

function create() {
  const store = createStore({
    reducer: rootReducer,
    // Requests carry their cancel handles in their actions.
    middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }),
  });
  const restore = (payload: object) => void store.dispatch({ type: RESTORED, payload });
  return { store, persistor: persist(store, stateStorage, restore, captureError) };
}

let configured: ReturnType<typeof create> | undefined;

/** The one store; the first call makes it, and begins to bring back what was stored. */
export function configureStore() {
  configured ??= create();
  return configured;
}

export function getStore() {
  if (!configured) throw new Error('Store is not defined');
  return configured.store;
}

/** Deletes the stored copy of the state. */
export const purgeStore = async () => configured?.persistor.purge();

export type { RootState };
