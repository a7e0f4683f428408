import { captureError } from 'halvora-utils';
import { useEffect } from 'react';
import { useDate } from '../dates/useDate';
import { checkPushNotificationsSchedule } from './engine';

/** Renders nothing; has the schedule of notifications looked after once a minute. */
export function NotificationsScheduler() {
  const date = useDate();
  useEffect(() => {
    checkPushNotificationsSchedule().catch(captureError);
  }, [date]);
  return null;
}
