import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import {
  cancelAllPushNotifications,
  cancelPushNotifications,
  checkPushNotificationsSchedule,
  registerForPushNotificationsAsync,
  schedulePushNotification,
  useNotifications,
} from 'halvora-components';

/** What the system holds: it loses requests beyond its 64 places. */
const mockHeld = new Map<string, { body: string; date: number }>();
let mockPermission = { granted: false, status: 'undetermined' };

jest.mock('expo-notifications', () => ({
  SchedulableTriggerInputTypes: { DATE: 'date' },
  getAllScheduledNotificationsAsync: async () => [...mockHeld.keys()].map((identifier) => ({ identifier })),
  cancelScheduledNotificationAsync: async (id: string) => mockHeld.delete(id),
  scheduleNotificationAsync: async (request: {
    identifier: string;
    content: { body: string };
    trigger: { date: number };
  }) => mockHeld.set(request.identifier, { body: request.content.body, date: request.trigger.date }),
  getPermissionsAsync: async () => mockPermission,
  requestPermissionsAsync: jest.fn(async () => mockPermission),
  getDevicePushTokenAsync: async () => ({ type: 'ios', data: 'token' }),
}));

const request = (body: string, seconds: number, unlimitedDelay = false) =>
  schedulePushNotification({ title: 'Tolvek', body, trigger: { seconds, repeats: false }, unlimitedDelay });
const bodies = () => [...mockHeld.values()].map(({ body }) => body).sort();

beforeEach(async () => {
  mockHeld.clear();
  await AsyncStorage.clear();
});

it('gives the system what is near or must not be lost, and the rest as places become free', async () => {
  await Promise.all([...Array(70).keys()].map((day) => request(`day ${day}`, (day + 1) * 86_400)));
  await request('come back', 100 * 86_400, true);
  expect(mockHeld.size).toBe(64);
  expect(bodies()).toEqual(expect.arrayContaining(['come back', 'day 0', 'day 62']));
  expect(bodies()).not.toContain('day 63');

  const ids = [...mockHeld].filter(([, { body }]) => body.startsWith('day')).map(([id]) => id);
  await cancelPushNotifications(ids);
  expect(bodies()).toEqual(['come back', ...[...Array(7).keys()].map((rest) => `day ${rest + 63}`)]);
  await cancelAllPushNotifications();
  await checkPushNotificationsSchedule();
  expect(mockHeld.size).toBe(0);
});

it('restores what the system has lost', async () => {
  await request('lunch', 3600);
  mockHeld.clear();
  await checkPushNotificationsSchedule();
  expect(bodies()).toEqual(['lunch']);
});

it('gives a token only with the permission', async () => {
  expect(await registerForPushNotificationsAsync()).toBe('');
  mockPermission = { granted: true, status: 'granted' };
  expect(await registerForPushNotificationsAsync(true)).toBe('token');
});

it('schedules for a user whose notifications are on, and for others when forced', async () => {
  const content = { title: 'Tolvek', body: 'dinner', trigger: { seconds: 60, repeats: false as const } };
  const user = (enabled: boolean) => ({ settings: { notifications: { enabled } } });
  const { result, rerender } = renderHook(useNotifications, { initialProps: user(false) });
  expect(await result.current.scheduleNotification(content)).toBeUndefined();
  expect(mockHeld.size).toBe(0);
  expect(await result.current.scheduleNotification(content, true)).toBeTruthy();

  await act(async () => rerender(user(true)));
  await waitFor(() => expect(result.current.pushToken).toBe('token'));
  expect(await result.current.scheduleNotification(content)).toBeTruthy();
  expect(mockHeld.size).toBe(2);
});
