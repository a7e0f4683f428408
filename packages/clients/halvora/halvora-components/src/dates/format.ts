import { useLang } from 'halvora-localization';
import type { DateTime, DateTimeFormatOptions } from 'luxon';
import { useCallback } from 'react';
import { Platform } from 'react-native';

export const DateFormat = Object.freeze({
  GENERAL: 'general',
  DAY_2_DIGIT_MONTH_SHORT: 'day-2-digit_month-short',
  DAY_2_DIGIT_WEEKDAY_SHORT: 'day-2-digit_weekday-short',
  DAY_2_DIGIT_WEEKDAY_SHORT_HOUR_2_DIGIT_MINUTE_2_DIGIT: 'day-2-digit_weekday-short-hour-2-digit_minute-2-digit',
  HOUR_2_DIGIT_MINUTE_2_DIGIT: 'hour-2-digit_minute-2-digit',
  WEEKDAY_NARROW: 'weekday-narrow',
  WEEKDAY_SHORT: 'weekday-short',
  MONTH_LONG: 'month-long',
  MONTH_SHORT: 'month-short',
  MONTH_NARROW: 'month-narrow',
  DAY_MONTH_SHORT: 'day-month-short',
  YEAR_NUMERIC: 'year-numeric',
  WEEKDAY_SHORT_HH_MM: 'weekday-short-hh-mm',
  FULL: 'full',
});
export type DateFormat = (typeof DateFormat)[keyof typeof DateFormat];

const TIME = { hour: '2-digit', minute: '2-digit' } as const;

/**
 * Each format has an English pattern for Android, where dates look the same in every language, and `Intl` options for
 * the other platforms, where dates follow the user's locale. Without options, these show the locale's short date.
 * "EE" in a pattern stands for the weekday in two letters.
 */
const FORMATS: Record<DateFormat, [pattern: string, fields?: DateTimeFormatOptions]> = {
  [DateFormat.GENERAL]: ['yyyy-MM-dd'],
  [DateFormat.FULL]: ['yyyy-MM-dd, HH:mm', { ...TIME, year: 'numeric', month: 'numeric', day: '2-digit' }],
  [DateFormat.HOUR_2_DIGIT_MINUTE_2_DIGIT]: ['HH:mm', TIME],
  [DateFormat.WEEKDAY_NARROW]: ['ccccc', { weekday: 'narrow' }],
  [DateFormat.WEEKDAY_SHORT]: ['EE', { weekday: 'short' }],
  [DateFormat.WEEKDAY_SHORT_HH_MM]: ['EE HH:mm', { ...TIME, weekday: 'short' }],
  [DateFormat.MONTH_LONG]: ['LLLL', { month: 'long' }],
  [DateFormat.MONTH_SHORT]: ['LLL', { month: 'short' }],
  [DateFormat.MONTH_NARROW]: ['LLLLL', { month: 'narrow' }],
  [DateFormat.YEAR_NUMERIC]: ['yyyy', { year: 'numeric' }],
  [DateFormat.DAY_MONTH_SHORT]: ['d LLL', { month: 'short', day: '2-digit' }],
  [DateFormat.DAY_2_DIGIT_MONTH_SHORT]: ['dd LLL', { month: 'short', day: '2-digit' }],
  [DateFormat.DAY_2_DIGIT_WEEKDAY_SHORT]: ['dd EE', { day: '2-digit', weekday: 'short' }],
  [DateFormat.DAY_2_DIGIT_WEEKDAY_SHORT_HOUR_2_DIGIT_MINUTE_2_DIGIT]: [
    'dd EE, HH:mm',
    { ...TIME, day: '2-digit', weekday: 'short' },
  ],
};

const WEEKDAYS = ['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su'];

function formatDate(date: DateTime, format: DateFormat, locale: string): string {
  const [pattern, fields] = FORMATS[format] ?? FORMATS[DateFormat.DAY_2_DIGIT_MONTH_SHORT];
  if (Platform.OS === 'android') {
    return date.setLocale('en').toFormat(pattern.replace('EE', `'${WEEKDAYS[date.weekday - 1]}'`));
  }
  // Some locales default to another calendar or other digits. The app always uses Gregorian dates in Latin digits.
  return date.reconfigure({ locale, outputCalendar: 'gregory', numberingSystem: 'latn' }).toLocaleString(fields);
}

/** Returns a function that formats a date in the app's language. On Android, dates are always in English. */
export function useDateFormat() {
  const { locale } = useLang();
  return useCallback((date: DateTime, format: DateFormat) => formatDate(date, format, locale), [locale]);
}
