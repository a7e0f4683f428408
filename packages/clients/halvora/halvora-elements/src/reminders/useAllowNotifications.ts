import { useGlobalUserId } from 'halvora-auth';
import { askForNotifications, ToastTypes, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { captureError, useAppActions } from 'halvora-utils';
import { useStoreDispatch } from 'store';

const REFUSED_MS = 5000;

/**
 * Returns a function that asks for permission to send notifications and, if the user allows them, turns them on in the
 * user's settings. It shows a toast if the user refuses or an error occurs.
 */
export function useAllowNotifications() {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const dispatch = useStoreDispatch();
  const { updateUser } = useAppActions();
  const userId = useGlobalUserId();
  const fail = (error: unknown) => {
    captureError(error);
    showToast({ type: ToastTypes.error });
  };

  /** Resolves to "unknown" if asking for permission failed. */
  return async (): Promise<'on' | 'off' | 'unknown'> => {
    try {
      if (!(await askForNotifications(true))) {
        showToast({
          type: ToastTypes.warning,
          duration: REFUSED_MS,
          message: t('NOTIFICATIONS_WAS_NOT_ENABLED_PROVIDE_PERMISSIONS'),
        });
        return 'off';
      }
    } catch (error) {
      fail(error);
      return 'unknown';
    }
    try {
      const body = { settings: { notifications: { enabled: true } } };
      if (userId) await dispatch(updateUser({ params: { userId }, body }));
      return 'on';
    } catch (error) {
      fail(error);
      return 'off';
    }
  };
}
