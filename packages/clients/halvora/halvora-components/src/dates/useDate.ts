import { type EnumOf, enumOf, HOUR_MS, MINUTE_MS } from 'core';
import { getCalendars } from 'expo-localization';
import { DateTime, IANAZone, Settings } from 'luxon';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { AppState } from 'react-native';
import { type DateZone, syncDate } from './syncDate';

export const DateInterval = enumOf('minute', 'hour', 'day');
export type DateInterval = EnumOf<typeof DateInterval>;

const PERIODS_MS = { minute: MINUTE_MS, hour: HOUR_MS, day: undefined };

const getZone = () => getCalendars()[0]?.timeZone;
let zoneBefore = getZone();

/**
 * On phones, JavaScript's own dates keep the zone in which the app was started, and so do formatters that were made
 * for them: a date-time that names its zone is right in both.
 */
function followZone() {
  const zone = getZone();
  if (zone && zone !== zoneBefore && IANAZone.isValidZone(zone)) Settings.defaultZone = zone;
  zoneBefore = zone;
}

/** The current date, renewed once an interval, just after midnight and on each return to the foreground. */
export function useDate(interval: DateInterval = DateInterval.minute, zone: DateZone = 'local', sync = false) {
  const [now, setNow] = useState<DateTime>(() => DateTime.now());
  const renew = useCallback(() => setNow(DateTime.now()), []);

  // Timers stand still while a phone or a computer sleeps, so the day may have changed unseen.
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      followZone();
      renew();
    });
    return () => subscription.remove();
  }, [renew]);

  const period = PERIODS_MS[interval];
  useEffect(() => {
    if (!period) return;
    const timer = setInterval(renew, period);
    return () => clearInterval(timer);
  }, [period, renew]);

  const utcDay = zone === 'utc' && !sync;
  useEffect(() => {
    const today = utcDay ? now.toUTC() : now;
    const midnight = today.plus({ days: 1 }).startOf('day');
    const timer = setTimeout(renew, midnight.toMillis() - now.toMillis());
    return () => clearTimeout(timer);
  }, [now, utcDay, renew]);

  return useMemo(() => syncDate(sync, zone, now), [sync, zone, now]);
}
