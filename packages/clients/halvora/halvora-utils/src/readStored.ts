import AsyncStorage from '@react-native-async-storage/async-storage';

/** Reads a JSON value from AsyncStorage. */
export async function readStored<T>(key: string, fallback: T): Promise<T> {
  const text = await AsyncStorage.getItem(key);
  return text ? JSON.parse(text) : fallback;
}
