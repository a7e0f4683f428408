import { useCallback, useEffect, useMemo, useState } from 'react';
import {
  askForNotifications,
  cancelAllPushNotifications,
  cancelPushNotifications,
  registerForPushNotificationsAsync,
  schedulePushNotification,
} from './engine';
import type { NotificationContent } from './types';

interface NotifiedUser {
  settings: { notifications: { enabled: boolean } };
}

/** Schedules local notifications for users who have turned them on, and returns the token for push messages. */
export function useNotifications(user?: NotifiedUser | null) {
  const [isAllowed, setAllowed] = useState(false);
  const [pushToken, setPushToken] = useState('');
  const enabled = !!user?.settings.notifications.enabled;

  useEffect(() => {
    const ask = async () => {
      const allowed = await askForNotifications();
      setAllowed(allowed);
      if (allowed) setPushToken(await registerForPushNotificationsAsync());
    };
    if (user?.settings.notifications.enabled) ask().catch(() => undefined);
  }, [user]);

  /** Returns `undefined` while the user's notifications are off, unless `force` is set. */
  const scheduleNotification = useCallback(
    async (content: NotificationContent, force = false) =>
      force || (enabled && isAllowed) ? schedulePushNotification(content) : undefined,
    [enabled, isAllowed],
  );

  return useMemo(
    () => ({
      isAllowed,
      pushToken,
      scheduleNotification,
      cancelNotifications: cancelPushNotifications,
      cancelAllNotifications: cancelAllPushNotifications,
    }),
    [isAllowed, pushToken, scheduleNotification],
  );
}
