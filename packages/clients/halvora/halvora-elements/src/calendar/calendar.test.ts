import { DateTime } from 'luxon';
import { getWeeks } from './Calendar';
import { getDaysOfWeek } from './week';

test.each([
  ['2021-02-01', 4, 0, 0],
  ['2021-05-01', 6, 5, 6],
  ['2026-11-01', 6, 6, 6],
])('%s fills %i weeks from Monday to Sunday', (month, weeks, before, after) => {
  const cells = getWeeks(DateTime.fromISO(month, { zone: 'utc' }));
  expect(cells).toHaveLength(weeks);
  expect(cells.every((week) => week.length === 7)).toBe(true);
  expect(cells[0]?.findIndex(Boolean)).toBe(before);
  expect([...(cells.at(-1) ?? [])].reverse().findIndex(Boolean)).toBe(after);
});

test.each(['en', 'ar', 'ja', 'ru', 'fi'])('no two weekdays have one name in %s', (locale) => {
  expect(new Set(getDaysOfWeek(locale)).size).toBe(7);
});
