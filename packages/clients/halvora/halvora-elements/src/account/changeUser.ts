import AsyncStorage from '@react-native-async-storage/async-storage';
import { cancelAllPushNotifications } from 'halvora-components';
import { captureError } from 'halvora-utils';
import { clearAllChats } from '../connection/chatStorage';

/** Reminders and likes; the language and the times of prompts belong to the device. */
const PERSONAL = ['REMINDERS', 'SYSTEM_REMINDERS', 'POST_LIKES_'];
const AWAY = 'AWAY:';
const getPlace = (userId: string) => `${AWAY}${userId}:`;

async function move(from: string, to: string) {
  const isPersonal = (key: string) => PERSONAL.some((name) => key.startsWith(from + name));
  const keys = (await AsyncStorage.getAllKeys()).filter(isPersonal);
  if (!keys.length) return; // phones refuse an empty list
  const entries = await AsyncStorage.multiGet(keys);
  await AsyncStorage.multiSet(entries.map(([key, value]) => [to + key.slice(from.length), value ?? '']));
  await AsyncStorage.multiRemove(keys);
}

/** Sets aside what the device keeps of the user before, outside the store, and restores what it has of the next one. */
export async function changeUser(before: string | null, next: string) {
  if (before) {
    await cancelAllPushNotifications().catch(captureError);
    await clearAllChats();
    await move('', getPlace(before));
  }
  await move(getPlace(next), '');
}

/** Empties the device, but for what it keeps of others who may come back. */
export async function clearDevice() {
  const keys = await AsyncStorage.getAllKeys();
  await AsyncStorage.multiRemove(keys.filter((key) => !key.startsWith(AWAY)));
}
