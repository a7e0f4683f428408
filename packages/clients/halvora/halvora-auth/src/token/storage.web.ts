import AsyncStorage from '@react-native-async-storage/async-storage';

const KEY = 'authorization:token';

export const tokenStorage = {
  read: () => AsyncStorage.getItem(KEY),
  write: (text: string) => AsyncStorage.setItem(KEY, text),
  remove: () => AsyncStorage.removeItem(KEY),
};
