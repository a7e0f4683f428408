import { DateFormat, DateInterval, useDate, useDateFormat } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { DateTime } from 'luxon';

const NEAR: Readonly<Record<number, TextKey>> = { [-1]: 'YESTERDAY', 0: 'TODAY', 1: 'TOMORROW' };

/** Names a day, given by its start in UTC, as people would who talk about it today. */
export function useRelativeDateFormat(timestamp: number) {
  const { t } = useTranslate();
  const format = useDateFormat();
  const today = useDate(DateInterval.hour, 'utc', true).startOf('day');
  const date = DateTime.fromSeconds(timestamp, { zone: 'utc' });
  const near = NEAR[date.diff(today, 'days').days];
  return near ? t(near) : format(date, DateFormat.GENERAL);
}
