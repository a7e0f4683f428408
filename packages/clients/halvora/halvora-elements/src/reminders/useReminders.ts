import { getRandomArrayElement } from 'core';
import { askForNotifications, schedulePushNotification, useAppUser } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { captureError, onDeviceEvent, useAppConfig } from 'halvora-utils';
import { useLatest } from 'hooks';
import { useEffect, useMemo, useState } from 'react';
import {
  addReminder,
  getReminders,
  REMINDERS_CHANGED,
  type Reminder,
  ReminderGroups,
  type RequestNotification,
  removeReminders,
  scheduleReminders,
  silenceReminders,
  updateReminder,
} from './reminders';

const TEXTS: Readonly<Record<string, readonly TextKey[]>> = {
  water: ['WATER_REMINDER_1', 'WATER_REMINDER_2', 'WATER_REMINDER_3'],
  fasting: ['FASTING_REMINDER_1', 'FASTING_REMINDER_2', 'FASTING_REMINDER_3'],
  dietTracker: ['DIET_TRACKER_REMINDER_1', 'DIET_TRACKER_REMINDER_2', 'DIET_TRACKER_REMINDER_3'],
  programTraining: [
    'ABS_PROGRAM_TRAINING_REMINDER_1',
    'ABS_PROGRAM_TRAINING_REMINDER_2',
    'ABS_PROGRAM_TRAINING_REMINDER_3',
  ],
};

/** Returns the reminders that the user created on this device, and functions for these and the built-in ones. */
export function useReminders() {
  const { t } = useTranslate();
  const { app, name } = useAppConfig().values.app;
  const isWanted = !!useAppUser()?.settings.notifications.enabled;
  const [reminders, setReminders] = useState<Reminder[] | null>(null);

  useEffect(() => {
    const read = () => void getReminders({ group: ReminderGroups.custom }).then(setReminders, captureError);
    read();
    return onDeviceEvent(REMINDERS_CHANGED, read);
  }, []);

  /**
   * Returns a function that schedules one notification. Call `prepare` only once for each change of the reminders, as
   * each call may ask the user for permission.
   */
  const prepare = useLatest((wanted = isWanted): RequestNotification => {
    const isAllowed = wanted && askForNotifications();
    return async (seconds) => {
      if (!(await isAllowed)) return;
      const text = getRandomArrayElement(TEXTS[app] ?? []);
      if (!text) throw new Error('Can not find reminder messages');
      return schedulePushNotification({ title: name, body: t(text), trigger: { seconds, repeats: false } });
    };
  });

  const actions = useMemo(() => {
    return {
      getReminders,
      getReminder: async (id: string) => (await getReminders({ ids: [id] }))[0],
      addReminder: (reminder: Pick<Reminder, 'days' | 'time' | 'group'>, enabled = true) =>
        addReminder(reminder, enabled, prepare.current()),
      updateReminder: (id: string, enabled: boolean, changes: Partial<Pick<Reminder, 'days' | 'time'>> = {}) =>
        updateReminder(id, enabled, changes, prepare.current()),
      removeReminder: (id: string) => removeReminders({ ids: [id] }),
      removeReminders,
      /**
       * Schedules or cancels the notifications of all reminders. The app calls this outside of `ElementsProvider`,
       * where `useAppUser` returns no user, and therefore passes the user's setting as `on`.
       */
      manageUserReminders: (on: boolean) => (on ? scheduleReminders(prepare.current(on)) : silenceReminders()),
    };
  }, [prepare]);
  return { reminders, fetchingReminders: !reminders, ...actions };
}
