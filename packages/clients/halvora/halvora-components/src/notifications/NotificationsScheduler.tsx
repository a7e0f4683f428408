import { captureError } from 'halvora-utils';
import { useEffect } from 'react';
import { useDate } from '../dates/useDate';
import { checkPushNotificationsSchedule } from './engine';

/** Checks the schedule of notifications once a minute. Renders nothing. */
export function NotificationsScheduler() {
  const date = useDate();
  useEffect(() => {
    checkPushNotificationsSchedule().catch(captureError);
  }, [date]);
  return null;
}
