import { DateFormat, useDateFormat } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { DateTime } from 'luxon';
import type { Reminder } from './reminders';

const EVERY_DAY = 7;

/** Tells in words when a reminder comes. */
export function useReminderTimes() {
  const { t } = useTranslate();
  const format = useDateFormat();
  return ({ days, time }: Pick<Reminder, 'days' | 'time'>) => {
    const monday = DateTime.now().startOf('week');
    const names = days.map((day) => format(monday.plus({ days: day - 1 }), DateFormat.WEEKDAY_SHORT));
    const clock = monday.set({ hour: Math.floor(time / 3600), minute: Math.floor(time / 60) % 60 });
    return {
      week: days.length === EVERY_DAY ? t('EVERY_DAY') : names.join('/'),
      time: format(clock, DateFormat.HOUR_2_DIGIT_MINUTE_2_DIGIT),
    };
  };
}
