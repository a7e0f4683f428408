import AsyncStorage from '@react-native-async-storage/async-storage';
import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { DAY_MS, Status } from 'core';
import { type DietTrackerUser, prepareUserDietTrackerBFF } from 'documents';
import { AuthContext } from 'halvora-auth';
import { useCaseNotifications, usePreLoginNotifications } from 'halvora-elements';
import { type AppConfig, ConfigContext, defaultClientConfig } from 'halvora-utils';
import { type ReactNode, useContext } from 'react';
import { Provider } from 'react-redux';

const NOW = new Date('2026-03-10T14:00:00').getTime();

const mockScheduled = new Map<string, { title: string; date: number }>();
jest.mock('expo-notifications', () => ({
  SchedulableTriggerInputTypes: { DATE: 'date' },
  getAllScheduledNotificationsAsync: async () => [...mockScheduled.keys()].map((identifier) => ({ identifier })),
  cancelScheduledNotificationAsync: async (id: string) => mockScheduled.delete(id),
  scheduleNotificationAsync: async (request: {
    identifier: string;
    content: { title: string };
    trigger: { date: number };
  }) => mockScheduled.set(request.identifier, { title: request.content.title, date: request.trigger.date }),
  getPermissionsAsync: async () => ({ granted: true }),
  getDevicePushTokenAsync: async () => ({ type: 'ios', data: 'token' }),
}));

const updateUser = jest.fn(() => async () => null);
const store = configureStore({ reducer: () => ({}) });
let authorized = false;

function Services({ children }: { children: ReactNode }) {
  const config = { values: { ...defaultClientConfig, app: { name: 'Tolvek' } } } as AppConfig;
  const actions = { ...useContext(ConfigContext).actions, updateUser };
  return (
    <Provider store={store}>
      <ConfigContext value={{ ...useContext(ConfigContext), config, actions }}>
        <AuthContext value={{ ...useContext(AuthContext), authorized }}>{children}</AuthContext>
      </ConfigContext>
    </Provider>
  );
}

const getDays = () => [...mockScheduled.values()].map(({ date }) => (date - NOW) / DAY_MS).sort((a, b) => a - b);
const LATER_DAYS = [1, 2, 3, 4, 5, 6, 7, 10, 14, 21, 28, 35, 45];

beforeEach(async () => {
  jest.useFakeTimers({ now: NOW, doNotFake: ['setTimeout', 'setInterval', 'setImmediate', 'nextTick'] });
  mockScheduled.clear();
  authorized = false;
  await AsyncStorage.clear();
});
afterEach(() => jest.useRealTimers());

test('schedules notifications for the next 45 days, and replaces them after each start of the app', async () => {
  const user = (enabled: boolean): DietTrackerUser =>
    prepareUserDietTrackerBFF({ id: 'anna', settings: { notifications: { enabled } } });
  const run = async () => {
    const { result, rerender, unmount } = renderHook(useCaseNotifications, {
      wrapper: Services,
      initialProps: user(false),
    });
    await act(async () => result.current.onOpen());
    expect(await AsyncStorage.getItem('OPEN_NOTIFICATION')).toBe(before);
    await act(async () => rerender(user(true)));
    await waitFor(async () => expect(await AsyncStorage.getItem('OPEN_NOTIFICATION')).not.toBe(before));
    before = (await AsyncStorage.getItem('OPEN_NOTIFICATION')) ?? '';
    await act(async () => result.current.onOpen());
    unmount();
  };
  let before: string | null = null;
  await run();
  await run();
  const [first = 0, ...later] = getDays();
  expect(first).toBeGreaterThanOrEqual(5 / 24);
  expect(first).toBeLessThanOrEqual(6 / 24);
  expect(later).toEqual(LATER_DAYS);
  expect(new Set(JSON.parse(before ?? ''))).toEqual(new Set(mockScheduled.keys()));
  expect([...mockScheduled.values()][0]?.title).toBe('Tolvek');
  expect(updateUser).toHaveBeenCalledWith({
    params: { userId: 'anna' },
    body: { settings: { notifications: { apnToken: 'token' } } },
  });
});

test('schedules nothing while the account is frozen', async () => {
  const user = (status: Status): DietTrackerUser =>
    prepareUserDietTrackerBFF({ id: 'anna', status, settings: { notifications: { enabled: true } } });
  const { result, rerender } = renderHook(useCaseNotifications, {
    wrapper: Services,
    initialProps: user(Status.removed),
  });
  await act(async () => result.current.onOpen());
  await act(async () => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(mockScheduled.size).toBe(0);
  await act(async () => rerender(user(Status.active)));
  await waitFor(() => expect(mockScheduled.size).toBe(14));
});

test('schedules notifications for users who have not signed in yet, and cancels them when they sign in', async () => {
  const { result, rerender } = renderHook(usePreLoginNotifications, { wrapper: Services });
  await act(async () => result.current.onOpen());
  await waitFor(async () => expect(await AsyncStorage.getItem('PRE_LOGIN_NOTIFICATION')).toBeTruthy());
  expect(getDays()).toHaveLength(14);

  authorized = true;
  await act(async () => rerender(undefined));
  await waitFor(async () => expect(await AsyncStorage.getItem('PRE_LOGIN_NOTIFICATION')).toBeNull());
  await act(async () => result.current.onOpen());
  expect(mockScheduled.size).toBe(0);
});

test.each(['23:10', '03:00'])('schedules nothing for the night, even when called at %s', async (time) => {
  jest.setSystemTime(new Date(`2026-03-10T${time}:00`));
  const { result } = renderHook(usePreLoginNotifications, { wrapper: Services });
  await act(async () => result.current.onOpen());
  await waitFor(() => expect(mockScheduled.size).toBe(14));
  const hours = [...mockScheduled.values()].map(({ date }) => new Date(date).getHours());
  expect(Math.min(...hours)).toBeGreaterThanOrEqual(7);
  expect(Math.max(...hours)).toBeLessThan(22);
});
