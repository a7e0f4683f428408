import { captureError } from 'halvora-utils';
import { useEffect } from 'react';
import { useDate } from '../dates/useDate';
import { checkPushNotificationsSchedule } from './engine';

/** Once a minute, schedules notifications that iOS or Android has dropped or had no room for. Renders nothing. */
export function NotificationsScheduler() {
  const date = useDate();
  useEffect(() => {
    checkPushNotificationsSchedule().catch(captureError);
  }, [date]);
  return null;
}
