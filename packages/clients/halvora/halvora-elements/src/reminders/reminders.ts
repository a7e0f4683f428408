import AsyncStorage from '@react-native-async-storage/async-storage';
import { createQueue, createUuid, type EnumOf, enumOf, HOUR_S, MINUTE_S } from 'core';
import { cancelAllPushNotifications, cancelPushNotifications, getScheduledIds } from 'halvora-components';
import { emitDeviceEvent, readStored } from 'halvora-utils';
import { DateTime } from 'luxon';

/** The user's own reminders have the group `custom`, and each built-in one has its own, such as `lunch`. */
export const ReminderGroups = enumOf('custom', 'system'); // this app doesn't use `system`
export type ReminderGroups = EnumOf<typeof ReminderGroups>;

export interface Reminder {
  /** From 1 (Monday) to 7. */
  days: number[];
  /** In seconds after midnight. */
  time: number;
  group: string;
  id: string;
  enabled: boolean;
}

interface ReminderFilter {
  group?: string;
  ids?: readonly string[];
}

export const EVERY_DAY: readonly number[] = [1, 2, 3, 4, 5, 6, 7];

export const toClock = (time: number) => ({
  hour: Math.floor(time / HOUR_S),
  minute: Math.floor(time / MINUTE_S) % 60,
});

/** Schedules a notification that comes after a delay. Resolves to its id, or to undefined if notifications are off. */
export type RequestNotification = (seconds: number) => Promise<string | undefined>;

const KEY = 'REMINDERS';
const DAYS_AHEAD = 7;
export const REMINDERS_CHANGED = 'reminders_changed';

/** Runs one change at a time, so that concurrent changes don't overwrite each other. */
const inTurn = createQueue();

export async function getReminders({ group, ids }: ReminderFilter = {}) {
  const reminders = await readStored<Reminder[]>(KEY, []);
  return reminders.filter((reminder) => (!group || reminder.group === group) && (!ids || ids.includes(reminder.id)));
}

/**
 * Returns the AsyncStorage key of a reminder's scheduled notifications. They are stored as a map from the start of the
 * day, in Unix seconds, to the notification's id.
 */
const getMapKey = ({ id }: Reminder) => `${KEY}:${id}`;

/**
 * Returns whether the Unix time `seconds` is the start of one of the reminder's days. After a change of the time zone
 * it no longer is, and the notification that was scheduled for this day would come at the wrong hour.
 */
function isDayOf({ days }: Reminder, seconds: number) {
  const time = DateTime.fromSeconds(seconds);
  return +time === +time.startOf('day') && days.includes(time.weekday);
}

/**
 * Schedules a reminder for each of its days among the next seven. Days that are already scheduled stay as they are. The
 * app repeats this on each start and each new day.
 */
async function fillWeek(reminder: Reminder, request: RequestNotification) {
  const { days, time, enabled } = reminder;
  const map = await readStored<Record<string, string>>(getMapKey(reminder), {});
  const scheduled = await getScheduledIds(); // signing out cancels all notifications, but keeps `map`
  const now = DateTime.now();
  const outdated = Object.keys(map).filter((key) => scheduled.has(map[key] ?? '') && !isDayOf(reminder, Number(key)));
  try {
    if (outdated.length) await cancelPushNotifications(outdated.map((key) => map[key] ?? ''));
    for (const key of outdated) delete map[key];
    for (let offset = 0; enabled && offset < DAYS_AHEAD; offset++) {
      // Call `plus` before `startOf`. If today starts at 1:00 because of daylight saving time, the other days would
      // otherwise start at 1:00, too, and be scheduled a second time.
      const day = now.plus({ days: offset }).startOf('day');
      const at = day.set(toClock(time));
      const key = day.toUnixInteger();
      if (!days.includes(day.weekday) || at <= now || scheduled.has(map[key] ?? '')) continue;
      const id = await request(at.toUnixInteger() - now.toUnixInteger());
      if (id) map[key] = id;
    }
  } finally {
    await AsyncStorage.setItem(getMapKey(reminder), JSON.stringify(map));
  }
}

async function clear(reminder: Reminder) {
  const map = await readStored<Record<string, string>>(getMapKey(reminder), {});
  await cancelPushNotifications(Object.values(map));
  await AsyncStorage.removeItem(getMapKey(reminder));
}

const change = <T>(edit: (reminders: Reminder[]) => Promise<T>) =>
  inTurn(async () => {
    const reminders = await getReminders();
    const result = await edit(reminders);
    await AsyncStorage.setItem(KEY, JSON.stringify(reminders));
    emitDeviceEvent(REMINDERS_CHANGED);
    return result;
  });

const sortDays = (days: readonly number[]) => [...days].sort((a, b) => a - b);

export const scheduleReminders = (request: RequestNotification, ids?: readonly string[]) =>
  inTurn(async () => {
    for (const reminder of await getReminders({ ids })) await fillWeek(reminder, request);
  });

/** Cancels all notifications, but keeps the reminders for when the user wants notifications again. */
export const silenceReminders = () => inTurn(cancelAllPushNotifications);

/** Creates a reminder. If scheduling fails, removes it again, so that another try doesn't create a second one. */
export async function addReminder(
  { days, time, group }: Pick<Reminder, 'days' | 'time' | 'group'>,
  enabled: boolean,
  request: RequestNotification,
) {
  const reminder: Reminder = { days: sortDays(days), time, group, id: createUuid(), enabled };
  const ids = [reminder.id];
  await change(async (reminders) => reminders.push(reminder));
  try {
    await scheduleReminders(request, ids);
  } catch (error) {
    await removeReminders({ ids });
    throw error;
  }
  return reminder;
}

export async function updateReminder(
  id: string,
  enabled: boolean,
  changes: Partial<Pick<Reminder, 'days' | 'time'>>,
  request: RequestNotification,
) {
  const updated = await change(async (reminders) => {
    const reminder = reminders.find((other) => other.id === id);
    if (!reminder) return;
    await clear(reminder);
    return Object.assign(reminder, changes, { enabled, days: sortDays(changes.days ?? reminder.days) });
  });
  if (enabled) await scheduleReminders(request, [id]);
  return updated;
}

export const removeReminders = ({ group, ids }: ReminderFilter = {}) =>
  change(async (reminders) => {
    for (const reminder of await getReminders({ group, ids })) {
      await clear(reminder);
      const index = reminders.findIndex(({ id }) => id === reminder.id);
      reminders.splice(index, 1);
    }
  });
