import { combineReducers, type Reducer } from '@reduxjs/toolkit';
import { isRecord } from 'core';
import { globalUsersReducers } from 'halvora-auth';
import { blogElementsReducers, connectionElementsReducers } from 'halvora-elements';
import { appElementsReducers, resettableReducer } from 'store';
import { bitsReducers } from './bits';
import { elementReducers } from './elements';
import { forkReducers } from './forks';
import { usersReducer } from './users';

const slices = {
  halvoraApp: appElementsReducers,
  users: usersReducer,
  ...forkReducers,
  ...bitsReducers,
  ...elementReducers,
  globalUsers: globalUsersReducers,
  blog: blogElementsReducers,
  connection: connectionElementsReducers,
};

const combined = resettableReducer(combineReducers(slices));
export type RootState = ReturnType<typeof combined>;

export const RESTORED = 'REDUX_RESTORED';

/**
 * The reducer of the whole state. The action `RESTORED` merges the stored state into the initial one, and ignores
 * slices that the app no longer has.
 */
export const rootReducer: Reducer<RootState> = (state, action) => {
  if (action.type !== RESTORED) return combined(state, action);
  const { payload } = action as unknown as { payload: Partial<RootState> };
  const fresh = combined(state, action);
  const known = Object.entries(payload).filter(([key, stored]) => key in slices && isRecord(stored));
  const fitted = known.map(([key, stored]) => [key, { ...fresh[key as keyof RootState], ...stored }]);
  return { ...fresh, ...Object.fromEntries(fitted) };
};
