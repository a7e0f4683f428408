import { DateFormat, DateInterval, type DateZone, useDate, useDateFormat } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import type { DateTime } from 'luxon';

const NEAR: Readonly<Record<number, TextKey>> = { [-1]: 'YESTERDAY', 0: 'TODAY', 1: 'TOMORROW' };

/** Returns "Yesterday", "Today", "Tomorrow" or else the formatted date. `day` has to be the start of a day. */
export function useRelativeDateFormat(day: DateTime, zone: DateZone = 'local', sync = false) {
  const { t } = useTranslate();
  const format = useDateFormat();
  const today = useDate(DateInterval.hour, zone, sync).startOf('day');
  const near = NEAR[day.diff(today, 'days').days];
  return near ? t(near) : format(day, DateFormat.GENERAL);
}
