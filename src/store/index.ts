import { configureStore as createStore, type EnhancedStore } from '@reduxjs/toolkit';
import { captureError } from 'halvora-utils';
import { type Persistor, persist } from './persistence';
import { RESTORED, type RootState, rootReducer } from './rootReducer';
import { stateStorage } from './storage';

/** Counts up whenever stored state of an older app could not be read any more. */
export const CURRENT_STATE_VERSION = 11;

let store: EnhancedStore<RootState> | undefined;
let persistor: Persistor | undefined;

/** Makes the one store, and begins to bring back what was stored. */
export function configureStore() {
  const created = createStore({
    reducer: rootReducer,
    // Requests carry their cancel handles in their actions.
    middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }),
  });
  store = created;
  persistor = persist(
    created,
    stateStorage,
    (payload) => void created.dispatch({ type: RESTORED, payload }),
    captureError,
  );
  return { store: created, persistor };
}

export function getStore() {
  if (!store) throw new Error('Store is not defined');
  return store;
}

/** Deletes the stored copy of the state. */
export const purgeStore = async () => persistor?.purge();

export type { RootState };
