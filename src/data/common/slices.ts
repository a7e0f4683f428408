import { getOwn } from 'core';
import { defaultRequestState, type EntitySlice } from 'store';
import type { RootState } from '../../store';

/** The names of the slices that store elements by id. */
export type SliceName = {
  [K in keyof RootState]: RootState[K] extends EntitySlice<infer _> ? K : never;
}[keyof RootState];

export const getSlice = <T extends { id: string }>(state: RootState, name: SliceName) =>
  state[name] as unknown as EntitySlice<T>;

export const selectItem =
  <T extends { id: string }>(name: SliceName) =>
  (id?: string | null) =>
  (state: RootState) =>
    getOwn(getSlice<T>(state, name).byId, id);

export const selectRequestState = (name: SliceName) => (requestId: string) => (state: RootState) =>
  getSlice(state, name).states[requestId] ?? defaultRequestState;
