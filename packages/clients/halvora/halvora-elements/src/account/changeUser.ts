import AsyncStorage from '@react-native-async-storage/async-storage';
import { cancelAllPushNotifications } from 'halvora-components';
import { captureError } from 'halvora-utils';
import { clearAllChats } from '../connection/chatStorage';

/** Prefixes of the AsyncStorage keys that belong to a user. Others, such as the language, belong to the device. */
const PERSONAL = ['REMINDERS', 'SYSTEM_REMINDERS', 'POST_LIKES_'];
const AWAY = 'AWAY:';
const getAwayPrefix = (userId: string) => `${AWAY}${userId}:`;

async function move(from: string, to: string) {
  const isPersonal = (key: string) => PERSONAL.some((name) => key.startsWith(from + name));
  const keys = (await AsyncStorage.getAllKeys()).filter(isPersonal);
  if (!keys.length) return; // on phones, AsyncStorage rejects an empty list
  const entries = await AsyncStorage.multiGet(keys);
  await AsyncStorage.multiSet(entries.map(([key, value]) => [to + key.slice(from.length), value ?? '']));
  await AsyncStorage.multiRemove(keys);
}

/**
 * Switches the device to another user: removes the previous user's notifications and chats, sets their reminders and
 * likes aside in AsyncStorage, and restores those of the next user.
 */
export async function changeUser(before: string | null, next: string) {
  if (before) {
    await cancelAllPushNotifications().catch(captureError);
    await clearAllChats();
    await move('', getAwayPrefix(before));
  }
  await move(getAwayPrefix(next), '');
}

/** Clears AsyncStorage, except for the data that is set aside for other users. */
export async function clearDevice() {
  const keys = await AsyncStorage.getAllKeys();
  await AsyncStorage.multiRemove(keys.filter((key) => !key.startsWith(AWAY)));
}
