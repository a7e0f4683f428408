import { combineReducers, type Reducer } from '@reduxjs/toolkit';
import { globalUsersReducers } from 'halvora-auth';
import { appElementsReducers, blogElementsReducers, connectionElementsReducers } from 'halvora-elements';
import { resettableReducer } from 'store';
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

/** The whole state; what was stored comes back by one action, without parts that no longer exist. */
export const rootReducer: Reducer<RootState> = (state, action) => {
  if (action.type !== RESTORED) return combined(state, action);
  const { payload } = action as unknown as { payload: Partial<RootState> };
  const known = Object.entries(payload).filter(([key]) => key in slices);
  return { ...combined(state, action), ...Object.fromEntries(known) };
};
