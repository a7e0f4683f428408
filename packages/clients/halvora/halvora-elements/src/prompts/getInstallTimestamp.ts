import AsyncStorage from '@react-native-async-storage/async-storage';
import { getInstallationTimeAsync } from 'expo-application';
import { Platform } from 'react-native';

const STORAGE_KEY = 'INSTALL:time';

/** Returns when the app was installed, in seconds. In browsers, this is when the function was first called. */
export async function getInstallTimestamp() {
  if (Platform.OS !== 'web') return (await getInstallationTimeAsync()).getTime() / 1000;
  const stored = await AsyncStorage.getItem(STORAGE_KEY);
  if (stored) return Number(stored);
  const now = Date.now() / 1000;
  await AsyncStorage.setItem(STORAGE_KEY, String(now));
  return now;
}
