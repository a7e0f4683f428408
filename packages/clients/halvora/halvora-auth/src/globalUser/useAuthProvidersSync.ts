import { ToastTypes, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useRequestAction } from 'store';
import { authProvidersSync } from './requests';
import { getGlobalUserRequestState } from './slice';

/**
 * Returns an `action` that updates the account's list of sign-in providers from Firebase Auth. Unless `silent`, a toast
 * confirms it.
 */
export function useAuthProvidersSync(silent = true) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  return useRequestAction({
    request: (_: undefined, requestId) => authProvidersSync(requestId),
    selectState: getGlobalUserRequestState,
    onSuccess: () => {
      if (!silent) showToast({ type: ToastTypes.success, title: t('UPDATED_SUCCESSFULLY') });
    },
    onError: () => showToast({ type: ToastTypes.error }),
  });
}
