import { App } from 'core';
import { fcdb, prepareFBRef, useDocument } from 'database';
import { prepareUserGlobalBFF } from 'documents';
import { ToastTypes, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useEffect, useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useRequestAction } from 'store';
import { useGlobalUserId } from '../session/AuthProvider';
import { authProvidersSync } from './requests';
import { getGlobalMyself, getGlobalUserRequestState, setGlobalMyself } from './slice';

/** The account of who is signed in, kept live. */
export function useGlobalMyself() {
  const dispatch = useDispatch();
  const globalUser = useSelector(getGlobalMyself);
  const { document, error, loading } = useDocument(prepareFBRef(fcdb(App.auth), 'users', useGlobalUserId()));
  useEffect(() => {
    if (document) dispatch(setGlobalMyself(prepareUserGlobalBFF(document)));
  }, [document, dispatch]);
  const isLoading = loading && !globalUser;
  return useMemo(() => ({ globalUser, error, loading: isLoading }), [globalUser, error, isLoading]);
}

/** Has the accounts service take over the sign-in providers; says when it went well unless `silent`. */
export function useAuthProvidersSync(silent = true) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  return useRequestAction({
    request: (_: undefined, requestId) => authProvidersSync(requestId),
    selectState: getGlobalUserRequestState,
    onSuccess: () => {
      if (!silent) showToast({ type: ToastTypes.success, title: t('UPDATED_SUCCESSFULLY') });
    },
    onError: () => showToast({ type: ToastTypes.error, title: t('SOME_ERROR_HAPPENED') }),
  });
}
