import { DateFormat, useDateFormat } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { DateTime } from 'luxon';
import { EVERY_DAY, toClock } from './reminders';

/** Returns a function that formats the weekdays and the time of a reminder. */
export function useReminderTimes() {
  const { t } = useTranslate();
  const format = useDateFormat();
  return ({ days, time }: { days: readonly number[]; time: number }) => {
    const monday = DateTime.now().startOf('week');
    const names = days.map((day) => format(monday.plus({ days: day - 1 }), DateFormat.WEEKDAY_SHORT));
    return {
      week: days.length === EVERY_DAY.length ? t('EVERY_DAY') : names.join('/'),
      time: format(monday.set(toClock(time)), DateFormat.HOUR_2_DIGIT_MINUTE_2_DIGIT),
    };
  };
}
