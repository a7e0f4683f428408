import { DateTime } from 'luxon';

export type DateZone = 'local' | 'utc';

/**
 * The current moment. In zone "utc" and synced, it is a UTC date-time that carries the device's local date and
 * wall-clock time: its start of day names the user's calendar day whatever the device's zone.
 */
export function syncDate(sync = true, zone: DateZone = 'utc', now: DateTime = DateTime.now()): DateTime {
  if (zone === 'local') return now;
  return sync ? now.startOf('second').setZone('utc', { keepLocalTime: true }) : now.toUTC();
}
