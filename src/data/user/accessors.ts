import { fcdb, prepareFBRef, useDocument } from 'database';
import { type DietTrackerUser, defaultUserDietTrackerBFF, prepareUserDietTrackerBFF, withDefaults } from 'documents';
import { useGlobalUserId, useIsAuthorized } from 'halvora-auth';
import { useUserAccount } from 'halvora-elements';
import { emitDeviceEvent } from 'halvora-utils';
import { useEffect, useEffectEvent, useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { responseCache } from 'requests';
import { appConfig } from '../../config';
import { elementReducers } from '../../store/elements';
import { dropForks } from '../../store/forks';
import { getMyself, getUserRequestState, isUserRequestRunning, setMyself } from '../../store/users';
import { EMITTER_ELEMENTS_CHANGED } from '../common/vocabulary';
import { removeUser, resetUser, updateUserStatus } from './requests';

const prepareUser = (document: object) => withDefaults(prepareUserDietTrackerBFF(document), defaultUserDietTrackerBFF);

/** The app's own record of who is signed in, kept up to date. */
export function useMyself() {
  const dispatch = useDispatch();
  const user = useSelector(getMyself);
  const isChanging = useSelector(isUserRequestRunning);
  const userId = useGlobalUserId();
  const isAuthorized = useIsAuthorized();
  const reference = isAuthorized ? prepareFBRef(fcdb(appConfig.values.app.app), 'users', userId) : undefined;
  const { document, error, loading } = useDocument(reference);
  const isAnswered = !!reference && !loading && !error;

  const follow = useEffectEvent((next: DietTrackerUser | null) => {
    // The database may tell of a new record later than the reply that has brought it, which leaves no stamp. And who
    // removes the account here is led out by that.
    if (!next && (isChanging || (user && !('persist' in user)))) return;
    // The account was reset, or removed, on another device.
    if (user && user.createdAt !== next?.createdAt) {
      responseCache.clear();
      dispatch(dropForks());
      // A list that is open would go on with what is gone, and show nothing at all.
      for (const slice of Object.keys(elementReducers)) emitDeviceEvent(EMITTER_ELEMENTS_CHANGED, slice);
    }
    dispatch(setMyself(next));
  });
  // A removal that has succeeded may look as if it had failed, when its reply was lost.
  const isWaiting = !document && isChanging;
  useEffect(() => {
    if (isAnswered) follow(document && prepareUser(document));
  }, [isAnswered, document, isWaiting]);

  const isLoading = loading && !user;
  return useMemo(() => ({ user, error, loading: isLoading }), [user, error, isLoading]);
}

const accountRequests = {
  selectState: getUserRequestState,
  reset: resetUser,
  remove: removeUser,
  setStatus: updateUserStatus,
};

/** All that ends or changes the user's account. */
export const useAccount = () => useUserAccount(accountRequests);
