import { useGlobalUserId } from 'halvora-auth';
import { registerForPushNotificationsAsync, ToastTypes, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { captureError, useAppActions } from 'halvora-utils';
import { useStoreDispatch } from 'store';

const REFUSED_MS = 5000;

/** Asks the system to allow notifications, and notes it in the user's settings. Gives whether there was an answer. */
export function useAllowNotifications() {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const dispatch = useStoreDispatch();
  const { updateUser } = useAppActions();
  const userId = useGlobalUserId();
  const fail = (error: unknown) => {
    captureError(error);
    showToast({ type: ToastTypes.error, title: t('SOME_ERROR_HAPPENED') });
  };

  return async () => {
    try {
      const token = await registerForPushNotificationsAsync(true);
      const body = { settings: { notifications: { enabled: true } } };
      if (token && userId) await dispatch(updateUser({ params: { userId }, body })).catch(fail);
      if (!token)
        showToast({
          type: ToastTypes.warning,
          duration: REFUSED_MS,
          message: t('NOTIFICATIONS_WAS_NOT_ENABLED_PROVIDE_PERMISSIONS'),
        });
      return true;
    } catch (error) {
      fail(error);
      return false;
    }
  };
}
