import { DateTime } from 'luxon';
import { useMemo } from 'react';
import { Platform } from 'react-native';
import { DateFormat, useDateFormat } from './format';
import { type DateZone, syncDate } from './syncDate';

export type DateFieldType = 'date' | 'time' | 'datetime';
export type DateFieldValue = string | Date | DateTime;

// With the zone "utc", the field shows UTC on phones, but intentionally local time in browsers. Dates are always
// formatted in UTC, so in browsers this adds the offset of the local time zone first.
const toWallClock = (date: DateTime, zone: DateZone) =>
  Platform.OS === 'web' && zone === 'utc' ? date.plus({ minutes: date.toLocal().offset }) : date;

function readDate(value: DateFieldValue | undefined, sync: boolean, zone: DateZone): DateTime {
  if (value instanceof DateTime) return value;
  if (value) return toWallClock(DateTime.fromJSDate(new Date(value), { zone }), zone);
  return sync ? syncDate(sync, zone) : toWallClock(syncDate(sync, zone), zone);
}

/** Returns the date that a date or time field shows, and its formatted text. */
export function useCustomDatePickerFormat(
  value?: DateFieldValue,
  type: DateFieldType = 'date',
  sync = false,
  zone: DateZone = 'utc',
) {
  const format = useDateFormat();
  return useMemo(() => {
    const date = readDate(value, sync, zone);
    if (type === 'date') return { date, formatted: format(date, DateFormat.GENERAL) };
    const time = format(date, DateFormat.HOUR_2_DIGIT_MINUTE_2_DIGIT);
    const formatted = type === 'time' ? time : `${format(date, DateFormat.DAY_2_DIGIT_MONTH_SHORT)}, ${time}`;
    return { date, formatted };
  }, [value, type, sync, zone, format]);
}
