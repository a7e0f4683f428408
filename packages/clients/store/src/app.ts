import { createAction } from '@reduxjs/toolkit';
import { type EnumOf, enumOf } from 'core';
import { useSelector } from 'react-redux';
import { type Dispatch, responseCache } from 'requests';
import { createTableReducer, RESET_REDUX_ACTION_TYPE } from './reducer';

export const AppTypes = enumOf('SET_APP_STATE_VERSION', 'SET_APP_INSTALL_REFERRER');

export const InstallReferrer = enumOf('ads', 'store');
export type InstallReferrer = EnumOf<typeof InstallReferrer>;

export interface AppState {
  /** The version of the state's structure when it was persisted. */
  stateVersion: number;
  installReferrer?: InstallReferrer;
}

export const setAppStateVersion = createAction<number>(AppTypes.SET_APP_STATE_VERSION);
export const setAppInstallReferrer = createAction<InstallReferrer>(AppTypes.SET_APP_INSTALL_REFERRER);

export const appElementsReducers = createTableReducer<AppState>(
  { stateVersion: 0 },
  {
    [setAppStateVersion.type]: (state, version: number) => {
      state.stateVersion = version;
    },
    [setAppInstallReferrer.type]: (state, referrer: InstallReferrer) => {
      state.installReferrer = referrer;
    },
  },
);

/**
 * Clears the state and the response cache while the app is running, for example for another user. Keeps the state
 * version: without it, the next start would discard everything that is stored from now on.
 */
export function resetState(dispatch: Dispatch, version: number) {
  responseCache.clear();
  dispatch({ type: RESET_REDUX_ACTION_TYPE });
  dispatch(setAppStateVersion(version));
}

interface WithApp {
  halvoraApp: AppState;
}
export const useAppStateVersion = () => useSelector((state: WithApp) => state.halvoraApp.stateVersion);
export const useAppInstallReferrer = () => useSelector((state: WithApp) => state.halvoraApp.installReferrer);
