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
let lastZone = getZone();

/**
 * Updates Luxon's default zone when the device's time zone has changed. Otherwise Luxon would calculate and format
 * dates in JavaScript's own zone, which on phones stays the one in which the app was started.
 */
function updateDefaultZone() {
  const zone = getZone();
  if (zone && zone !== lastZone && IANAZone.isValidZone(zone)) Settings.defaultZone = zone;
  lastZone = zone;
}

/** Returns the current date. It updates once per interval, at midnight, and when the app returns to the foreground. */
export function useDate(interval: DateInterval = DateInterval.minute, zone: DateZone = 'local', sync = false) {
  const [now, setNow] = useState<DateTime>(() => DateTime.now());
  const renew = useCallback(() => setNow(DateTime.now()), []);

  // Timers stop while the device sleeps, so the day may have changed in the meantime.
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      updateDefaultZone();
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
