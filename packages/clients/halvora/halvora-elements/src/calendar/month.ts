import { chunk } from 'core';
import type { DateTime } from 'luxon';

export interface CalendarDayRecord {
  /** Must be in the calendar's time zone; otherwise the record is ignored. */
  readonly date: DateTime;
  /** How much of the day's goal was reached. */
  readonly percents?: number;
  /** `dot` shows one dot below the day. `subdot` shows two, even without `dot`. */
  readonly dot?: boolean;
  readonly subdot?: boolean;
}

export interface MonthDay extends CalendarDayRecord {
  readonly timestamp: number;
  readonly disabled: boolean;
}

/** Which days can be selected. */
export interface DayLimits {
  readonly future: boolean;
  readonly past: boolean;
  /** From 1 (Monday) to 7. If missing or empty, every weekday can be selected. */
  readonly weekDays?: readonly number[];
}

/** Returns the start of the day in seconds, which identifies a day in the calendar. */
export const toTimestamp = (date: DateTime) => Math.floor(date.startOf('day').toSeconds());

/** Returns the same number for all dates of a month, even in different time zones. Later months have higher numbers. */
export const toMonthNumber = ({ year, month }: DateTime) => year * 12 + month;

export function getMonthDays(
  month: DateTime,
  now: DateTime,
  { future, past, weekDays }: DayLimits,
  days: readonly CalendarDayRecord[] = [],
): readonly MonthDay[] {
  const today = toTimestamp(now);
  const known = new Map(days.map((day) => [toTimestamp(day.date), day]));
  const first = month.startOf('month');
  return Array.from({ length: first.daysInMonth ?? 0 }, (_, index) => {
    const date = first.plus({ days: index });
    const timestamp = toTimestamp(date);
    const disabled =
      (!future && timestamp > today) ||
      (!past && timestamp < today) ||
      (!!weekDays?.length && !weekDays.includes(date.weekday));
    return { date, ...known.get(timestamp), timestamp, disabled };
  });
}

/** Splits the days of a month into weeks from Monday to Sunday. Days of other months are null. */
export function getWeeks(days: readonly MonthDay[]): readonly (readonly (MonthDay | null)[])[] {
  const gaps = (count: number) => Array<null>(count).fill(null);
  const [first, last] = [days[0]!.date, days.at(-1)!.date];
  return chunk([...gaps(first.weekday - 1), ...days, ...gaps(7 - last.weekday)], 7);
}

/** Returns the state that decides the colours of a day. `today` is a timestamp. */
export function getDayState({ timestamp, percents = 0, disabled }: MonthDay, selected: boolean, today: number) {
  if (disabled) return 'disabled';
  if (selected) return 'selected';
  if (timestamp === today) return 'today';
  const reached = Math.trunc(percents);
  if (timestamp > today || !(reached > 0)) return 'idle';
  return reached >= 80 && reached <= 120 ? 'success' : 'warning';
}
export type DayState = ReturnType<typeof getDayState>;
