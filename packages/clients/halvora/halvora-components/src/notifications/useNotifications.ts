import { useCallback, useEffect, useMemo, useState } from 'react';
import {
  cancelAllPushNotifications,
  cancelPushNotifications,
  registerForPushNotificationsAsync,
  schedulePushNotification,
} from './engine';
import type { NotificationContent } from './types';

interface NotifiedUser {
  settings: { notifications: { enabled: boolean } };
}

/** The device's push token while the user wants notifications, and the scheduling of local ones. */
export function useNotifications(user?: NotifiedUser | null) {
  const [pushToken, setPushToken] = useState('');
  const enabled = !!user?.settings.notifications.enabled;

  useEffect(() => {
    if (user?.settings.notifications.enabled) {
      registerForPushNotificationsAsync().then(setPushToken, () => undefined);
    }
  }, [user]);

  /** Resolves to nothing while the user's notifications are off, unless forced. */
  const scheduleNotification = useCallback(
    async (content: NotificationContent, force = false) =>
      force || (enabled && pushToken) ? schedulePushNotification(content) : undefined,
    [enabled, pushToken],
  );

  return useMemo(
    () => ({
      pushToken,
      scheduleNotification,
      cancelNotifications: cancelPushNotifications,
      cancelAllNotifications: cancelAllPushNotifications,
    }),
    [pushToken, scheduleNotification],
  );
}
