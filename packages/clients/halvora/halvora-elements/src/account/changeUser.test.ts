import AsyncStorage from '@react-native-async-storage/async-storage';
import { changeUser } from './changeUser';

jest.mock('halvora-components', () => ({ cancelAllPushNotifications: async () => undefined }));

test('keeps separate reminders for users who share a phone', async () => {
  const multiSet = jest.mocked(AsyncStorage.multiSet);
  const set = multiSet.getMockImplementation();
  multiSet.mockImplementation(async (entries) => {
    if (!entries.length) throw new Error('Phones refuse an empty list');
    return set?.(entries);
  });
  await changeUser(null, 'anna');
  await AsyncStorage.setItem('REMINDERS', 'hers');
  await changeUser('anna', 'bo');
  expect(await AsyncStorage.getItem('REMINDERS')).toBeNull();
  await changeUser('bo', 'anna');
  expect(await AsyncStorage.getItem('REMINDERS')).toBe('hers');
});
