import { getOwn } from 'core';
import { fcdb } from 'database';
import { createLiveAccessors as createFamilyAccessors, type LiveCollection } from 'halvora-elements';
import { defaultRequestState, type EntitySlice } from 'store';
import { appConfig } from '../../config';
import type { RootState } from '../../store';

/** The parts of the store that hold documents by id. */
export type SliceName = {
  [K in keyof RootState]: RootState[K] extends EntitySlice<infer _> ? K : never;
}[keyof RootState];

const getSlice = <T extends { id: string }>(state: RootState, name: SliceName) =>
  state[name] as unknown as EntitySlice<T>;

export const selectItem =
  <T extends { id: string }>(name: SliceName) =>
  (id?: string | null) =>
  (state: RootState) =>
    getOwn(getSlice<T>(state, name).byId, id);

export const selectRequestState = (name: SliceName) => (requestId: string) => (state: RootState) =>
  getSlice(state, name).states[requestId] ?? defaultRequestState;

export interface Live<T extends { id: string }>
  extends Pick<LiveCollection<T, RootState>, 'kind' | 'prepare' | 'buildQuery'> {
  /** Of the database and of the store alike. */
  readonly collection: SliceName;
}

/** The live documents of the app's own database. */
export const createLiveAccessors = <T extends { id: string }>(live: Live<T>) =>
  createFamilyAccessors<T, RootState>({
    ...live,
    getDatabase: () => fcdb(appConfig.values.app.app),
    selectSlice: (state) => getSlice<T>(state, live.collection),
  });
