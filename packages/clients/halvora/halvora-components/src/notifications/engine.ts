import AsyncStorage from '@react-native-async-storage/async-storage';
import { createQueue, createUuid, HOUR_S, nowSeconds, waait } from 'core';
import * as System from 'expo-notifications';
import { captureError, readStored } from 'halvora-utils';
import { Platform } from 'react-native';
import type { NotificationContent } from './types';

/** iOS drops all but 64 requests without a word; Android refuses more than 500. */
const PLACES = Platform.OS === 'ios' ? 64 : 500;
const STORAGE_KEY = 'NOTIFICATIONS:scheduled';
const ASKED_KEY = 'NOTIFICATIONS:asked';
const TOKEN_LIMIT_MS = 10_000;
/** Android may wait so long with what has fallen due, to save the battery. */
const LATEST_S = HOUR_S;

/** A notification still to come, with its time in whole seconds since 1970. */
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

/** Android's settings list the app's notifications under this name. */
export function nameNotifications(name: string) {
  const look = { name, importance: System.AndroidImportance.HIGH, lightColor: channelColor };
  if (channelId) System.setNotificationChannelAsync(channelId, look).catch(captureError);
}

const askInTurn = createQueue();

/**
 * Whether the user lets the app notify them. By itself it asks once only, with `force` whenever the system still asks.
 * Android calls notifications denied also where nobody has been asked yet, so the app remembers that it has.
 */
export const askForNotifications = (force = false): Promise<boolean> =>
  askInTurn(async () => {
    const { granted } = await System.getPermissionsAsync();
    if (granted || (!force && (await AsyncStorage.getItem(ASKED_KEY)))) return granted;
    await AsyncStorage.setItem(ASKED_KEY, 'true');
    return (await System.requestPermissionsAsync()).granted;
  });

/** What the services reach the device by; may be empty, since an iPhone without a network waits for it for ever. */
export const registerForPushNotificationsAsync = (): Promise<string> =>
  Promise.race([
    System.getDevicePushTokenAsync().then(({ data }) => String(data)),
    waait(TOKEN_LIMIT_MS).then(() => ''),
  ]);

/** For a user who decides later: an iPhone then delivers quietly, and lets them choose at the first notification. */
export async function laterPushNotifications() {
  const ios = { allowProvisional: true, allowAlert: true, allowBadge: true, allowSound: true };
  if (Platform.OS === 'ios') await System.requestPermissionsAsync({ ios });
}

const inTurn = createQueue();

const readSchedule = () => readStored<Scheduled[]>(STORAGE_KEY, []);

/** After a forced stop, Android still lists notifications that it will not show. Each run schedules all anew, once. */
let isListTrue = Platform.OS === 'ios';

/** Changes the stored schedule, and brings the system's in line with it. */
const change = (edit: (scheduled: Scheduled[]) => Scheduled[]) =>
  inTurn(async () => {
    const scheduled = edit(await readSchedule()).filter(({ at }) => at > nowSeconds() - LATEST_S);
    await arrange(scheduled);
    await AsyncStorage.setItem(STORAGE_KEY, JSON.stringify(scheduled));
  });

async function arrange(scheduled: Scheduled[]) {
  const time = nowSeconds();
  const held = new Set((await System.getAllScheduledNotificationsAsync()).map(({ identifier }) => identifier));
  for (const { id, at } of scheduled) if (at <= time) held.delete(id); // due, and shown any moment
  const wanted = scheduled
    .filter(({ at }) => at > time)
    .sort((a, b) => Number(!!b.unlimitedDelay) - Number(!!a.unlimitedDelay) || a.at - b.at)
    .slice(0, PLACES);
  const missing = wanted.filter(({ id }) => !held.delete(id) || !isListTrue);
  await Promise.all([...held].map(System.cancelScheduledNotificationAsync));
  for (const { id, title, body, at } of missing) {
    await System.scheduleNotificationAsync({
      identifier: id,
      content: { title, body },
      trigger: { type: System.SchedulableTriggerInputTypes.DATE, date: at * 1000, channelId },
    });
  }
  isListTrue = true;
}

/** Resolves to the new notification's id. */
export async function schedulePushNotification({ title, body, trigger, unlimitedDelay }: NotificationContent) {
  const id = createUuid();
  const at = nowSeconds() + Math.max(trigger.seconds, 1);
  await change((scheduled) => [...scheduled, { id, title, body, at, unlimitedDelay }]);
  return id;
}

/** The ids of those that are still to come. */
export const getScheduledIds = async (): Promise<ReadonlySet<string>> =>
  new Set((await inTurn(readSchedule)).map(({ id }) => id));

export const cancelPushNotifications = (ids: string[]) =>
  change((scheduled) => scheduled.filter(({ id }) => !ids.includes(id)));

export const cancelAllPushNotifications = () => change(() => []);

/** Hands the system again what it has lost, after a forced stop of the app for example, or had no place for. */
export const checkPushNotificationsSchedule = () => change((scheduled) => scheduled);

export const dismissAllPushNotifications = () => System.dismissAllNotificationsAsync();

export const clearNotificationBadge = () => void System.setBadgeCountAsync(0).catch(() => undefined);
