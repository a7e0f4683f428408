import { fcdb, prepareFBRef, useDocument } from 'database';
import { prepareUserDietTrackerBFF } from 'documents';
import { useGlobalUserId, useIsAuthorized } from 'halvora-auth';
import { useEffect, useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { appConfig } from '../../config';
import { getMyself, setMyself } from '../../store/users';

/** The app's own record of who is signed in, kept live. */
export function useMyself() {
  const dispatch = useDispatch();
  const user = useSelector(getMyself);
  const userId = useGlobalUserId();
  const isAuthorized = useIsAuthorized();
  const reference = isAuthorized ? prepareFBRef(fcdb(appConfig.values.app.app), 'users', userId) : undefined;
  const { document, error, loading } = useDocument(reference);
  useEffect(() => {
    if (document) dispatch(setMyself(prepareUserDietTrackerBFF(document)));
  }, [document, dispatch]);
  const isLoading = loading && !user;
  return useMemo(() => ({ user, error, loading: isLoading }), [user, error, isLoading]);
}
