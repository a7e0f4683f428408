import AsyncStorage from '@react-native-async-storage/async-storage';
import { createQueue, type EnumOf, enumOf } from 'core';
import { captureError, emitDeviceEvent, onDeviceEvent, readStored } from 'halvora-utils';
import { useCallback, useEffect, useState } from 'react';

export const AppSystemReminders = enumOf('afterWakingUp', 'breakfast', 'lunch', 'dinner', 'beforeBedtime');
export type AppSystemReminders = EnumOf<typeof AppSystemReminders>;

export interface SystemReminder {
  readonly id: string;
  readonly enabled: boolean;
}

export const APP_SYSTEM_REMINDERS: readonly SystemReminder[] = Object.values(AppSystemReminders).map((id) => ({
  id,
  enabled: id === AppSystemReminders.lunch,
}));

const KEY = 'SYSTEM_REMINDERS';
const CHANGED = 'system_reminders_changed';
const inTurn = createQueue();

/** Reminders that are newer than the stored list have their default. */
async function readReminders(defaults: readonly SystemReminder[]) {
  const stored = await readStored(KEY, defaults);
  return defaults.map((reminder) => stored.find(({ id }) => id === reminder.id) ?? reminder);
}

/** Returns which of the built-in reminders are on, and a function that turns them on and off. */
export function useSystemReminders(defaults: readonly SystemReminder[]) {
  const [reminders, setReminders] = useState<readonly SystemReminder[] | null>(null);
  useEffect(() => {
    const follow = () => void readReminders(defaults).then(setReminders, captureError);
    follow();
    return onDeviceEvent(CHANGED, follow);
  }, [defaults]);

  const toggleSystemReminder = useCallback(
    (id: string, enabled: boolean) =>
      inTurn(async () => {
        const changed = (await readReminders(defaults)).map((reminder) =>
          reminder.id === id ? { id, enabled } : reminder,
        );
        await AsyncStorage.setItem(KEY, JSON.stringify(changed));
        emitDeviceEvent(CHANGED);
        return changed;
      }),
    [defaults],
  );
  const isSystemReminderEnabled = (id: string) => !!reminders?.find((reminder) => reminder.id === id)?.enabled;
  return { reminders, toggleSystemReminder, isSystemReminderEnabled };
}
