import { DateTime } from 'luxon';

export type DateZone = 'local' | 'utc';

/**
 * Returns the current time. With `sync` and the zone "utc", it returns the local date and time as if they were UTC:
 * 20:00 in Berlin becomes 20:00 UTC. The start of a calendar day is then the same timestamp in every time zone.
 */
export function syncDate(sync = true, zone: DateZone = 'utc', now: DateTime = DateTime.now()): DateTime {
  if (zone === 'local') return now;
  return sync ? now.startOf('second').setZone('utc', { keepLocalTime: true }) : now.toUTC();
}
