import { DateTime } from 'luxon';

export type DateZone = 'local' | 'utc';

/**
 * Returns the current time. With `sync` and the zone "utc", it returns the local date and wall-clock time as if they
 * were UTC: the start of that day identifies the user's calendar day in any time zone.
 */
export function syncDate(sync = true, zone: DateZone = 'utc', now: DateTime = DateTime.now()): DateTime {
  if (zone === 'local') return now;
  return sync ? now.startOf('second').setZone('utc', { keepLocalTime: true }) : now.toUTC();
}
