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
    // A new record may come by a reply, without the stamp of `setMyself`, before the database knows of it. And a request
    // that still runs may be the removal of the account, which leads the user out by itself.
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
  // Has the effect look again once the request has ended: a removal may have succeeded though its reply was lost.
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
