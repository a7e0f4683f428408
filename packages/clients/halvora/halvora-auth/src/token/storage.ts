import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';

const KEY = 'authorization.token';
const INSTALLED_KEY = 'authorization:installed';

/** Deletes the token of an earlier installation: the iOS keychain keeps it when the app is deleted. */
const checkInstall = async () => {
  if (await AsyncStorage.getItem(INSTALLED_KEY)) return;
  await SecureStore.deleteItemAsync(KEY);
  await AsyncStorage.setItem(INSTALLED_KEY, 'true');
};
let checked: Promise<void> | undefined;

export const tokenStorage = {
  async read() {
    checked ??= checkInstall();
    await checked;
    return SecureStore.getItemAsync(KEY);
  },
  write: (text: string) => SecureStore.setItemAsync(KEY, text),
  remove: () => SecureStore.deleteItemAsync(KEY),
};
