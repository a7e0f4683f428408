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

/** Returns the user's data in this app, without the account that all apps share, and keeps it up to date. */
export function useMyself() {
  const dispatch = useDispatch();
  const user = useSelector(getMyself);
  const isChanging = useSelector(isUserRequestRunning);
  const userId = useGlobalUserId();
  const isAuthorized = useIsAuthorized();
  const reference = isAuthorized ? prepareFBRef(fcdb(appConfig.values.app.app), 'users', userId) : undefined;
  const { document, error, loading } = useDocument(reference);
  const isAnswered = !!reference && !loading && !error;

  const updateMyself = useEffectEvent((next: DietTrackerUser | null) => {
    // Ignore a missing document in two cases. A running request may be removing the account; the code that sent it then
    // signs the user out. And the data of a new user comes from a response, without the field `persist`, before
    // Firestore sends the document.
    if (!next && (isChanging || (user && !('persist' in user)))) return;
    // The account was reset or removed on another device.
    if (user && user.createdAt !== next?.createdAt) {
      responseCache.clear();
      dispatch(dropForks());
      // Make open lists load again. If their elements were deleted with the account's data, the lists would otherwise
      // stay blank instead of telling the user that they are empty.
      for (const slice of Object.keys(elementReducers)) emitDeviceEvent(EMITTER_ELEMENTS_CHANGED, slice);
    }
    dispatch(setMyself(next));
  });
  // `updateMyself` ignores a missing document while a request may be removing the account. Call it again when the
  // request has ended: the removal may have succeeded even if the response was lost.
  const isWaiting = !document && isChanging;
  useEffect(() => {
    if (isAnswered) updateMyself(document && prepareUser(document));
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

export const useAccount = () => useUserAccount(accountRequests);
