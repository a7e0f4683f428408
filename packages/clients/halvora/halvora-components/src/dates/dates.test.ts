import { act, renderHook } from '@testing-library/react-native';
import {
  DateFormat,
  DateInterval,
  secondsToHMS,
  secondsToMS,
  syncDate,
  useCustomDatePickerFormat,
  useDate,
  useDateFormat,
} from 'halvora-components';
import { DateTime, Settings } from 'luxon';
import { AppState, Platform } from 'react-native';

let mockZone = 'Europe/Berlin';
jest.mock('expo-localization', () => ({
  ...jest.requireActual('expo-localization'),
  getCalendars: () => [{ timeZone: mockZone }],
}));

afterEach(() => {
  Settings.defaultZone = 'system';
  jest.useRealTimers();
});

const at = (moment: string, zone = 'utc') => {
  Settings.defaultZone = zone;
  jest.useFakeTimers({ now: new Date(moment) });
};

it.each([
  ['2024-08-04T21:30:00Z', 'UTC+3', '2024-08-05T00:30:00.000Z'],
  ['2024-08-06T03:00:00Z', 'UTC-5', '2024-08-05T22:00:00.000Z'],
  // 23:30 on the 25-hour day when the clock goes back
  ['2024-11-04T04:30:00Z', 'America/New_York', '2024-11-03T23:30:00.000Z'],
])('returns the wall-clock time of %s in %s as if it were UTC', (moment, zone, synced) => {
  at(moment, zone);
  expect(syncDate().toISO()).toBe(synced);
  expect(syncDate(false).toISO()).toBe(new Date(moment).toISOString());
  expect(syncDate(true, 'local').toMillis()).toBe(Date.parse(moment));
});

it.each([
  [DateInterval.minute, ['10:01:30', '10:02:30']],
  [DateInterval.hour, ['11:00:30', '12:00:30']],
])('updates the date every %s, counted from the mount', (interval, times) => {
  at('2024-08-05T10:00:30Z');
  const { result } = renderHook(() => useDate(interval));
  for (const time of times) {
    act(() => jest.advanceTimersByTime(DateTime.fromISO(`2024-08-05T${time}Z`).toMillis() - Date.now()));
    expect(result.current.toUTC().toFormat('HH:mm:ss')).toBe(time);
  }
});

it('updates the date at local midnight, even on a day when the clock changes', () => {
  at('2024-03-10T06:00:00Z', 'America/New_York'); // 01:00, an hour before the clock goes forward
  const { result } = renderHook(() => useDate(DateInterval.day, 'utc', true));
  act(() => jest.advanceTimersByTime(22 * 3_600_000 - 1000));
  expect(result.current.day).toBe(10);
  act(() => jest.advanceTimersByTime(2000));
  expect(result.current.day).toBe(11);
});

it('updates the date when the app returns to the foreground', () => {
  const follow = jest.spyOn(AppState, 'addEventListener');
  at('2024-08-05T22:00:00Z');
  const { result } = renderHook(() => useDate(DateInterval.day));
  jest.setSystemTime(new Date('2024-08-06T07:00:00Z'));
  const [, change] = follow.mock.calls.at(-1)!;
  act(() => change('background'));
  expect(result.current.day).toBe(5);
  act(() => change('active'));
  expect(result.current.day).toBe(6);
});

it('uses the new time zone when the app returns to the foreground after a journey', () => {
  const follow = jest.spyOn(AppState, 'addEventListener');
  at('2024-08-05T20:00:00Z', 'Europe/Berlin');
  const { result } = renderHook(() => useDate());
  const [, change] = follow.mock.calls.at(-1)!;
  mockZone = 'Asia/Tokyo';
  act(() => change('active'));
  expect(result.current.toFormat('d HH')).toBe('6 05');
  expect(result.current.toLocaleString(DateTime.TIME_24_SIMPLE)).toBe('05:00');
});

describe('formats', () => {
  const date = DateTime.utc(2024, 8, 5, 9, 7);
  const format = (name: DateFormat) => renderHook(useDateFormat).result.current(date, name);

  it('are fixed English patterns on Android', () => {
    jest.replaceProperty(Platform, 'OS', 'android');
    expect(Object.values(DateFormat).map((name) => [name, format(name)])).toEqual([
      ['general', '2024-08-05'],
      ['day-2-digit_month-short', '05 Aug'],
      ['day-2-digit_weekday-short', '05 Mo'],
      ['day-2-digit_weekday-short-hour-2-digit_minute-2-digit', '05 Mo, 09:07'],
      ['hour-2-digit_minute-2-digit', '09:07'],
      ['weekday-narrow', 'M'],
      ['weekday-short', 'Mo'],
      ['month-long', 'August'],
      ['month-short', 'Aug'],
      ['month-narrow', 'A'],
      ['day-month-short', '5 Aug'],
      ['year-numeric', '2024'],
      ['weekday-short-hh-mm', 'Mo 09:07'],
      ['full', '2024-08-05, 09:07'],
    ]);
    jest.restoreAllMocks();
  });

  it('follow the locale on other platforms', () => {
    expect(format(DateFormat.GENERAL)).toBe('8/5/2024');
    expect(format(DateFormat.MONTH_LONG)).toBe('August');
  });

  it('show a chosen birth date without shifting it to another day', () => {
    at('2024-08-05T20:00:00Z', 'UTC-8');
    const birthDate = DateTime.utc(1990, 5, 10);
    expect(renderHook(() => useCustomDatePickerFormat(birthDate)).result.current.formatted).toBe('5/10/1990');
  });
});

it('formats durations', () => {
  expect([
    secondsToHMS(3725),
    secondsToHMS(3725, false),
    secondsToHMS(360_000),
    secondsToHMS(3725, true, true),
  ]).toEqual(['01:02:05', '01:02', '100:00:00', '01h:02m:05s']);
  expect([secondsToMS(65), secondsToMS(5), secondsToMS(5, true, false, true), secondsToMS(125, false)]).toEqual([
    '01:05',
    '05',
    '00:05',
    '02',
  ]);
});
