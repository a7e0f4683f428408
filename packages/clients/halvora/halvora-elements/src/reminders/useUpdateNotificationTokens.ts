import type { DietTrackerUser } from 'documents';
import { captureError, useAppActions } from 'halvora-utils';
import { useEffect } from 'react';
import { Platform } from 'react-native';
import { useStoreDispatch } from 'store';

const KEY = Platform.select({ android: 'fcmToken', ios: 'apnToken' } as const);

export function useUpdateNotificationTokens(user?: DietTrackerUser | null, pushToken?: string) {
  const dispatch = useStoreDispatch();
  const { updateUser } = useAppActions();
  const userId = user?.id;
  const stored = KEY && user?.settings.notifications[KEY];
  useEffect(() => {
    if (!KEY || !pushToken || !userId || stored === pushToken) return;
    const body = { settings: { notifications: { [KEY]: pushToken } } };
    dispatch(updateUser({ params: { userId }, body })).catch(captureError);
  }, [dispatch, updateUser, userId, stored, pushToken]);
}
