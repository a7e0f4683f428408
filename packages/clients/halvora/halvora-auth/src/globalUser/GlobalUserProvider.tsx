import { App } from 'core';
import { fcdb, prepareFBRef, useDocument } from 'database';
import { defaultUserGlobalBFF, prepareUserGlobalBFF, withDefaults } from 'documents';
import { createContext, type ReactNode, useContext, useEffect, useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useGlobalUserId } from '../session/AuthProvider';
import { getGlobalMyself, setGlobalMyself } from './slice';

const SourceContext = createContext<Omit<ReturnType<typeof useDocument>, 'document'>>({ error: null, loading: false });

/** Keeps the user's account in the store up to date, with one Firestore listener for all components that read it. */
export function GlobalUserProvider({ children }: { children: ReactNode }) {
  const dispatch = useDispatch();
  const { document, error, loading } = useDocument(prepareFBRef(fcdb(App.auth), 'users', useGlobalUserId()));
  useEffect(() => {
    if (document) dispatch(setGlobalMyself(withDefaults(prepareUserGlobalBFF(document), defaultUserGlobalBFF)));
  }, [document, dispatch]);
  const source = useMemo(() => ({ error, loading }), [error, loading]);
  return <SourceContext value={source}>{children}</SourceContext>;
}

/** Returns the account of the signed-in user. */
export function useGlobalMyself() {
  const globalUser = useSelector(getGlobalMyself);
  const { error, loading: waiting } = useContext(SourceContext);
  const loading = waiting && !globalUser;
  return useMemo(() => ({ globalUser, error, loading }), [globalUser, error, loading]);
}
