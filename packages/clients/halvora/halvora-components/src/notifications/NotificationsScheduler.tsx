import { captureError } from 'halvora-utils';
import { useEffect } from 'react';
import { useDate } from '../dates/useDate';
import { checkPushNotificationsSchedule } from './engine';

/** Schedules the notifications that the system has lost or had no room for, once a minute. Renders nothing. */
export function NotificationsScheduler() {
  const date = useDate();
  useEffect(() => {
    checkPushNotificationsSchedule().catch(captureError);
  }, [date]);
  return null;
}
