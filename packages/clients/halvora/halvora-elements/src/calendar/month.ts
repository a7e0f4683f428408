import { chunk } from 'core';
import type { DateTime } from 'luxon';

/** What is known of a day. */
export interface CalendarDayRecord {
  /** In the calendar's zone, or it is no day of the calendar. */
  readonly date: DateTime;
  /** How much of the day's goal was reached. */
  readonly percents?: number;
  /** Marks the day, once or twice. */
  readonly dot?: boolean;
  readonly subdot?: boolean;
}

export interface MonthDay extends CalendarDayRecord {
  readonly timestamp: number;
  readonly disabled: boolean;
}

/** Which days may be chosen. */
export interface DayLimits {
  readonly future: boolean;
  readonly past: boolean;
  /** 1 is Monday. Without any, all of them. */
  readonly weekDays?: readonly number[];
}

/** Names a day: the start of it, in whole seconds. */
export const toTimestamp = (date: DateTime) => Math.floor(date.startOf('day').toSeconds());

/** Counts months, so that they can be compared whatever their zones. */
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

/** The days of a month in weeks from Monday on, with gaps before its first and after its last. */
export function getWeeks(days: readonly MonthDay[]): readonly (readonly (MonthDay | null)[])[] {
  const gaps = (count: number) => Array<null>(count).fill(null);
  const [first, last] = [days[0]!.date, days.at(-1)!.date];
  return chunk([...gaps(first.weekday - 1), ...days, ...gaps(7 - last.weekday)], 7);
}

/** What is to be seen of a day first of all. `today` is a timestamp. */
export function getDayState({ timestamp, percents = 0, disabled }: MonthDay, selected: boolean, today: number) {
  if (disabled) return 'disabled';
  if (selected) return 'selected';
  if (timestamp === today) return 'today';
  const reached = Math.trunc(percents);
  if (timestamp > today || !(reached > 0)) return 'idle';
  return reached >= 80 && reached <= 120 ? 'success' : 'warning';
}
export type DayState = ReturnType<typeof getDayState>;
