import { createAction } from '@reduxjs/toolkit';
import type { DietTrackerUser } from 'documents';
import { AUTHORIZED_STATUS_REDUX_TYPE, createUsersSlice, type UsersSlice } from 'halvora-auth';
import { createTableReducer, defaultRequestState, onReply, requestHandlers, withPersistObj } from 'store';
import { registerUser, updateUser, userRequestTypes } from '../data/user/requests';

export const setMyself = createAction<DietTrackerUser | null>('USER_SET_MYSELF');

/** The user's data in this app. Data that all apps share is in the slice `globalUsers`. */
export const usersReducer = createTableReducer(
  createUsersSlice<DietTrackerUser>(),
  requestHandlers(...userRequestTypes),
  onReply([registerUser, updateUser], (state: UsersSlice<DietTrackerUser>, { user }) => {
    state.myself = user;
  }),
  {
    [setMyself.type]: (state, user: DietTrackerUser | null) => {
      state.myself = user && withPersistObj(user);
    },
    [AUTHORIZED_STATUS_REDUX_TYPE]: (state, payload?: { authorized: boolean }) => {
      if (!payload?.authorized) state.myself = null;
    },
  },
);

interface WithUsers {
  readonly users: UsersSlice<DietTrackerUser>;
}
export const getMyself = (state: WithUsers) => state.users.myself;
export const isUserRequestRunning = ({ users }: WithUsers) =>
  Object.values(users.states).some(({ loading }) => loading);
export const getUserRequestState = (requestId: string) => (state: WithUsers) =>
  state.users.states[requestId] ?? defaultRequestState;
