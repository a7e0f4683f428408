import AsyncStorage from '@react-native-async-storage/async-storage';
import { getInstallationTimeAsync } from 'expo-application';
import { Platform } from 'react-native';

const STORAGE_KEY = 'INSTALL:time';

/** When the app came to the device, in seconds. A browser does not know: there it is when this was first asked. */
export async function getInstallTimestamp() {
  if (Platform.OS !== 'web') return (await getInstallationTimeAsync()).getTime() / 1000;
  const stored = await AsyncStorage.getItem(STORAGE_KEY);
  if (stored) return Number(stored);
  const now = Date.now() / 1000;
  await AsyncStorage.setItem(STORAGE_KEY, String(now));
  return now;
}
