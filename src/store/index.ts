import { configureStore as createStore } from '@reduxjs/toolkit';
import { captureError } from 'halvora-utils';
import { persist } from './persistence';
import { RESTORED, type RootState, rootReducer } from './rootReducer';
import { stateStorage } from './storage';

/** Increase this if the app can't read the state that older versions have stored. That state is then cleared. */
export const CURRENT_STATE_VERSION = 11;

function create() {
  const store = createStore({
    reducer: rootReducer,
    // Request actions contain a function that cancels the request, and functions aren't serializable.
    // `immutableCheck` is slow, because it searches the whole state for mutations on each action.
    middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }),
  });
  const restore = (payload: object) => void store.dispatch({ type: RESTORED, payload });
  return { store, persistor: persist(store, stateStorage, restore, captureError) };
}

let configured: ReturnType<typeof create> | undefined;

/** Returns the store. The first call creates it and starts to restore the stored state. */
export function configureStore() {
  configured ??= create();
  return configured;
}

export function getStore() {
  if (!configured) throw new Error('Store is not defined');
  return configured.store;
}

/** Deletes the stored copy of the state, but doesn't change the store. */
export const purgeStore = async () => configured?.persistor.purge();

export type { RootState };
