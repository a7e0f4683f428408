import { DAY_MS } from 'core';

const MONDAY = Date.UTC(2024, 0, 1);

/** Returns the shortest weekday names that are still unique in the language, from Monday on. */
export function getDaysOfWeek(locale: string): readonly string[] {
  const write = (weekday: 'short' | 'narrow') => {
    const { format } = new Intl.DateTimeFormat(locale, { weekday, timeZone: 'UTC' });
    return Array.from({ length: 7 }, (_, day) => format(MONDAY + day * DAY_MS));
  };
  const short = write('short');
  const candidates = [write('narrow'), ...[2, 3].map((length) => short.map((name) => name.slice(0, length)))];
  return candidates.find((names) => new Set(names).size === 7) ?? short;
}
