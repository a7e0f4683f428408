import AsyncStorage from '@react-native-async-storage/async-storage';
import { cancelAllPushNotifications } from 'halvora-components';
import { captureError } from 'halvora-utils';

/** Reminders, likes and chats; the language and the times of prompts belong to the device. */
const PERSONAL = /^(REMINDERS|SYSTEM_REMINDERS|POST_LIKES_|CHAT_STORAGE:)/;

/** Deletes what the device keeps of a user beside the store, before another one sees it. */
export async function forgetUser() {
  await cancelAllPushNotifications().catch(captureError);
  const keys = await AsyncStorage.getAllKeys();
  await AsyncStorage.multiRemove(keys.filter((key) => PERSONAL.test(key)));
}
