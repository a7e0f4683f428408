import AsyncStorage from '@react-native-async-storage/async-storage';
import { createQueue, createUuid, HOUR_S, nowSeconds, waait } from 'core';
import * as System from 'expo-notifications';
import { captureError, readStored } from 'halvora-utils';
import { Platform } from 'react-native';
import type { NotificationContent } from './types';

/** iOS silently drops notifications beyond 64, and Android rejects more than 500. */
const MAX_SCHEDULED = Platform.OS === 'ios' ? 64 : 500;
const STORAGE_KEY = 'NOTIFICATIONS:scheduled';
const ASKED_KEY = 'NOTIFICATIONS:asked';
const TOKEN_LIMIT_MS = 10_000;
/** Android may deliver a notification up to this many seconds late, to save battery. The app can't change that. */
const MAX_DELAY_S = HOUR_S;

/** A pending notification. `at` is its Unix time in seconds. */
interface Scheduled extends Pick<NotificationContent, 'title' | 'body' | 'unlimitedDelay'> {
  id: string;
  at: number;
}

export { unregisterForNotificationsAsync } from 'expo-notifications';

let channelId: string | undefined;
let channelColor: string | undefined;

export function setNotificationsConfig({ lightColor, experienceId }: { lightColor: string; experienceId: string }) {
  channelId = experienceId;
  channelColor = lightColor;
  System.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: false,
      shouldSetBadge: false,
    }),
  });
}

/** Sets the name under which Android's settings list the app's notifications. */
export function nameNotifications(name: string) {
  const look = { name, importance: System.AndroidImportance.HIGH, lightColor: channelColor };
  if (channelId) System.setNotificationChannelAsync(channelId, look).catch(captureError);
}

const askInTurn = createQueue();

/**
 * Returns whether the user allows notifications, and asks for the permission if necessary: only once by default, and
 * with `force` as often as the system permits. The app remembers that it has asked, because Android reports "denied"
 * even before the first time.
 */
export const askForNotifications = (force = false): Promise<boolean> =>
  askInTurn(async () => {
    const { granted } = await System.getPermissionsAsync();
    if (granted || (!force && (await AsyncStorage.getItem(ASKED_KEY)))) return granted;
    await AsyncStorage.setItem(ASKED_KEY, 'true');
    return (await System.requestPermissionsAsync()).granted;
  });

/**
 * Returns the token for push messages to this device. Returns an empty string after a timeout, because the request
 * never ends on an iPhone without a network.
 */
export const registerForPushNotificationsAsync = (): Promise<string> =>
  Promise.race([
    System.getDevicePushTokenAsync().then(({ data }) => String(data)),
    waait(TOKEN_LIMIT_MS).then(() => ''),
  ]);

/**
 * For users who want to decide later whether to allow notifications. iOS then delivers them silently, and the first one
 * asks whether to continue.
 */
export async function laterPushNotifications() {
  const ios = { allowProvisional: true, allowAlert: true, allowBadge: true, allowSound: true };
  if (Platform.OS === 'ios') await System.requestPermissionsAsync({ ios });
}

const inTurn = createQueue();

const readSchedule = () => readStored<Scheduled[]>(STORAGE_KEY, []);

/**
 * After a force stop, Android still lists notifications that it won't deliver. The first update after each start of the
 * app therefore schedules all of them again.
 */
let isSystemListReliable = Platform.OS === 'ios';

/** Changes the stored schedule, and updates the system's notifications to match it. */
const updateSchedule = (edit: (scheduled: Scheduled[]) => Scheduled[]) =>
  inTurn(async () => {
    const scheduled = edit(await readSchedule()).filter(({ at }) => at > nowSeconds() - MAX_DELAY_S);
    await updateSystem(scheduled);
    await AsyncStorage.setItem(STORAGE_KEY, JSON.stringify(scheduled));
  });

async function updateSystem(scheduled: Scheduled[]) {
  const time = nowSeconds();
  const held = new Set((await System.getAllScheduledNotificationsAsync()).map(({ identifier }) => identifier));
  for (const { id, at } of scheduled) if (at <= time) held.delete(id); // don't cancel: Android may still deliver it
  const wanted = scheduled
    .filter(({ at }) => at > time)
    .sort((a, b) => Number(!!b.unlimitedDelay) - Number(!!a.unlimitedDelay) || a.at - b.at)
    .slice(0, MAX_SCHEDULED);
  const missing = wanted.filter(({ id }) => !held.delete(id) || !isSystemListReliable);
  await Promise.all([...held].map(System.cancelScheduledNotificationAsync));
  for (const { id, title, body, at } of missing) {
    await System.scheduleNotificationAsync({
      identifier: id,
      content: { title, body },
      trigger: { type: System.SchedulableTriggerInputTypes.DATE, date: at * 1000, channelId },
    });
  }
  isSystemListReliable = true;
}

export async function schedulePushNotification({ title, body, trigger, unlimitedDelay }: NotificationContent) {
  const id = createUuid();
  const at = nowSeconds() + Math.max(trigger.seconds, 1);
  await updateSchedule((scheduled) => [...scheduled, { id, title, body, at, unlimitedDelay }]);
  return id;
}

export const getScheduledIds = async (): Promise<ReadonlySet<string>> =>
  new Set((await inTurn(readSchedule)).map(({ id }) => id));

export const cancelPushNotifications = (ids: string[]) =>
  updateSchedule((scheduled) => scheduled.filter(({ id }) => !ids.includes(id)));

export const cancelAllPushNotifications = () => updateSchedule(() => []);

/** Schedules the notifications that the system has lost, for example after a force stop, or had no room for. */
export const checkPushNotificationsSchedule = () => updateSchedule((scheduled) => scheduled);

export const dismissAllPushNotifications = () => System.dismissAllNotificationsAsync();

export const clearNotificationBadge = () => void System.setBadgeCountAsync(0).catch(() => undefined);
