import { createAction } from '@reduxjs/toolkit';
import { noop } from 'core';
import { captureError, onDeviceEvent } from 'halvora-utils';
import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react';
import { useDispatch } from 'react-redux';
import {
  type AuthToken,
  EMITTER_AUTH_TOKEN_CHANGED,
  getAuthToken,
  removeAuthToken,
  setAuthToken,
} from '../token/token';

export const AUTHORIZED_STATUS_REDUX_TYPE = 'AUTHORIZED_STATUS_REDUX_TYPE';
export const setAuthorizedRedux = createAction(AUTHORIZED_STATUS_REDUX_TYPE, (authorized: boolean) => ({
  payload: { authorized },
}));

interface State {
  /** `undefined` until the stored token has been read. */
  readonly token?: AuthToken;
  readonly globalUserId: string | null;
  /** Whether the user is signed in to all Firebase apps that the app needs. */
  readonly authorized: boolean;
  /** Whether the user is signing out. The app restarts afterwards. */
  readonly unauthorized: boolean;
  /** Why the user could not be signed in to all Firebase apps. */
  readonly error?: unknown;
  readonly retry?: () => void;
}
const INITIAL: State = { globalUserId: null, authorized: false, unauthorized: false };

interface Operations {
  /** Stores a token; `null` deletes the stored one. Never rejects: the app works without a stored token. */
  readonly setToken: (value: string | null) => Promise<void>;
  readonly setGlobalUserId: (id: string | null) => void;
  readonly setAuthorized: (authorized: boolean) => void;
  readonly unauthorize: () => void;
  readonly setFailure: (error: unknown, retry: () => void) => void;
}

export const AuthContext = createContext<State & Operations>({
  ...INITIAL,
  setToken: async () => undefined,
  setGlobalUserId: noop,
  setAuthorized: noop,
  unauthorize: noop,
  setFailure: noop,
});

/** Holds the sign-in state, which `FirebaseAuthWrapper` updates. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const dispatch = useDispatch();
  const [state, setState] = useState(INITIAL);

  const operations = useMemo<Operations>(() => {
    const change = (fields: Partial<State>) => setState((before) => ({ ...before, ...fields }));
    const setToken = async (value: string | null) => {
      try {
        if (value) change({ token: await setAuthToken(value) });
        else await removeAuthToken();
      } catch (error) {
        captureError(error);
      }
    };
    return {
      setToken,
      setGlobalUserId: (globalUserId) => change({ globalUserId }),
      setAuthorized(authorized) {
        if (authorized) return change({ authorized });
        dispatch(setAuthorizedRedux(false));
        void setToken(null);
        change({ authorized, globalUserId: null });
      },
      unauthorize() {
        dispatch(setAuthorizedRedux(false));
        change({ ...INITIAL, unauthorized: true });
      },
      setFailure: (error, retry) => change({ error, retry }),
    };
  }, [dispatch]);

  useEffect(() => {
    void getAuthToken().then((token) => setState((before) => ({ ...before, token })));
    return onDeviceEvent(EMITTER_AUTH_TOKEN_CHANGED, operations.setToken);
  }, [operations]);

  const value = useMemo(() => ({ ...state, ...operations }), [state, operations]);
  return <AuthContext value={value}>{children}</AuthContext>;
}

export const useAuthToken = () => useContext(AuthContext).token;
export const useGlobalUserId = () => useContext(AuthContext).globalUserId;
export const useIsAuthorized = () => useContext(AuthContext).authorized;
