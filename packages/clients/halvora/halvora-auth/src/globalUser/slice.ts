import { createAction } from '@reduxjs/toolkit';
import type { GlobalUser } from 'documents';
import {
  createTableReducer,
  defaultRequestState,
  type Persisted,
  type RequestState,
  requestHandlers,
  withPersistObj,
} from 'store';

export interface UsersSlice<User> {
  myself: Persisted<User> | User | null;
  listItems: Record<string, never>;
  states: Record<string, RequestState>;
}
export const createUsersSlice = <User>(): UsersSlice<User> => ({ myself: null, listItems: {}, states: {} });

export const setGlobalMyself = createAction<GlobalUser>('GLOBAL_USER_SET_MYSELF');

const requests = ['auth', 'update', 'app_service_custom_token', 'auth_providers_sync'];

/** Stores the Firestore document of the user's account, and the states of its requests. */
export const globalUsersReducers = createTableReducer(
  createUsersSlice<GlobalUser>(),
  requestHandlers(...requests.map((action) => ({ prefix: 'global_user', action }))),
  {
    [setGlobalMyself.type]: (state, user: GlobalUser) => {
      state.myself = withPersistObj(user);
    },
  },
);

export interface WithGlobalUsers {
  readonly globalUsers: UsersSlice<GlobalUser>;
}
export const getGlobalMyself = (state: WithGlobalUsers) => state.globalUsers.myself;
export const getGlobalUserRequestState = (requestId: string) => (state: WithGlobalUsers) =>
  state.globalUsers.states[requestId] ?? defaultRequestState;
