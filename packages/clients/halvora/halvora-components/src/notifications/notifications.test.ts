import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import {
  askForNotifications,
  cancelAllPushNotifications,
  cancelPushNotifications,
  checkPushNotificationsSchedule,
  registerForPushNotificationsAsync,
  schedulePushNotification,
  useNotifications,
} from 'halvora-components';

/** The notifications that are scheduled with the mocked system. */
const mockScheduled = new Map<string, { body: string; date: number }>();
let mockPermission = { granted: false };
const mockAsk = jest.fn(async () => mockPermission);
let mockToken: () => Promise<unknown> = async () => ({ type: 'ios', data: 'token' });

jest.mock('expo-notifications', () => ({
  SchedulableTriggerInputTypes: { DATE: 'date' },
  getAllScheduledNotificationsAsync: async () => [...mockScheduled.keys()].map((identifier) => ({ identifier })),
  cancelScheduledNotificationAsync: async (id: string) => mockScheduled.delete(id),
  scheduleNotificationAsync: async (request: {
    identifier: string;
    content: { body: string };
    trigger: { date: number };
  }) => mockScheduled.set(request.identifier, { body: request.content.body, date: request.trigger.date }),
  getPermissionsAsync: async () => mockPermission,
  requestPermissionsAsync: () => mockAsk(),
  getDevicePushTokenAsync: () => mockToken(),
}));

const request = (body: string, seconds: number, unlimitedDelay = false) =>
  schedulePushNotification({ title: 'Tolvek', body, trigger: { seconds, repeats: false }, unlimitedDelay });
const bodies = () => [...mockScheduled.values()].map(({ body }) => body).sort();

beforeEach(async () => {
  mockScheduled.clear();
  await AsyncStorage.clear();
});

it('schedules priority and near notifications first, and the others when the system has room', async () => {
  await Promise.all([...Array(70).keys()].map((day) => request(`day ${day}`, (day + 1) * 86_400)));
  await request('come back', 100 * 86_400, true);
  expect(mockScheduled.size).toBe(64);
  expect(bodies()).toEqual(expect.arrayContaining(['come back', 'day 0', 'day 62']));
  expect(bodies()).not.toContain('day 63');

  const ids = [...mockScheduled].filter(([, { body }]) => body.startsWith('day')).map(([id]) => id);
  await cancelPushNotifications(ids);
  expect(bodies()).toEqual(['come back', ...[...Array(7).keys()].map((rest) => `day ${rest + 63}`)]);
  await cancelAllPushNotifications();
  await checkPushNotificationsSchedule();
  expect(mockScheduled.size).toBe(0);
});

it('schedules notifications again that the system has lost', async () => {
  await request('lunch', 3600);
  mockScheduled.clear();
  await checkPushNotificationsSchedule();
  expect(bodies()).toEqual(['lunch']);
});

it('schedules everything again at the start on Android, whose list is wrong after a force stop', async () => {
  await request('lunch', 3600);
  for (const alarm of mockScheduled.values()) alarm.date = 0;
  jest.isolateModules(() => {
    jest.doMock('@react-native-async-storage/async-storage', () => AsyncStorage);
    jest.replaceProperty(require('react-native').Platform, 'OS', 'android');
    void require('./engine').checkPushNotificationsSchedule();
  });
  await waitFor(() => expect([...mockScheduled.values()][0]?.date).toBeGreaterThan(Date.now()));
  expect(mockScheduled.size).toBe(1);
});

it('does not cancel due notifications that Android may still deliver, nor schedule them again', async () => {
  jest.useFakeTimers({ now: Date.now(), doNotFake: ['setImmediate', 'nextTick'] });
  await request('late', 3600);
  await request('shown', 3600);
  const late = [...mockScheduled].find(([, { body }]) => body === 'late')!;
  jest.setSystemTime(Date.now() + 2 * 3_600_000 - 1000);
  mockScheduled.clear();
  mockScheduled.set(...late);
  await checkPushNotificationsSchedule();
  expect(bodies()).toEqual(['late']);
  await cancelPushNotifications([late[0]]);
  expect(mockScheduled.size).toBe(0);
  jest.useRealTimers();
});

it('asks for permission only once by default, and again when forced', async () => {
  expect(await Promise.all([askForNotifications(), askForNotifications()])).toEqual([false, false]);
  expect(mockAsk).toHaveBeenCalledTimes(1);
  mockAsk.mockImplementationOnce(async () => {
    mockPermission = { granted: true };
    return mockPermission;
  });
  expect(await askForNotifications(true)).toBe(true);
  expect(await askForNotifications(true)).toBe(true);
  expect(mockAsk).toHaveBeenCalledTimes(2);
});

it('stops waiting for a push token after a timeout', async () => {
  jest.useFakeTimers();
  mockToken = () => new Promise(() => undefined);
  const token = registerForPushNotificationsAsync();
  jest.advanceTimersByTime(10_000);
  expect(await token).toBe('');
  jest.useRealTimers();
});

it('schedules for users who turned notifications on, even without a push token, and for others if forced', async () => {
  const content = { title: 'Tolvek', body: 'dinner', trigger: { seconds: 60, repeats: false as const } };
  const user = (enabled: boolean) => ({ settings: { notifications: { enabled } } });
  const { result, rerender } = renderHook(useNotifications, { initialProps: user(false) });
  expect(await result.current.scheduleNotification(content)).toBeUndefined();
  expect(mockScheduled.size).toBe(0);
  expect(await result.current.scheduleNotification(content, true)).toBeTruthy();

  await act(async () => rerender(user(true)));
  await waitFor(() => expect(result.current.isAllowed).toBe(true));
  expect(result.current.pushToken).toBe('');
  expect(await result.current.scheduleNotification(content)).toBeTruthy();
  expect(mockScheduled.size).toBe(2);
});
