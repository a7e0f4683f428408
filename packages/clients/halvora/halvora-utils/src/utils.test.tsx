import { renderHook } from '@testing-library/react-native';
import {
  emitDeviceEvent,
  getAppConfig,
  initializeFirebaseAnalytics,
  logEvent,
  onDeviceEvent,
  resetAnalyticsData,
  setCurrentScreen,
  useAppActions,
  useAppStorage,
} from '.';

test('uses defaults that do nothing until the app sets its configuration', async () => {
  expect(getAppConfig()).toEqual({ env: 'production', values: {} });
  const { version } = renderHook(useAppStorage).result.current;
  const { updateUser } = renderHook(useAppActions).result.current;
  expect([version, await updateUser({})(() => undefined)]).toEqual([0, null]);
});

test('analytics logs an error if it is not initialized, and a warning if the service fails', async () => {
  const error = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  logEvent('AppOpen');
  await resetAnalyticsData();
  expect(error.mock.calls).toEqual([['Analytics was not initialized'], ['Analytics was not initialized']]);

  const service = {
    logEvent: jest.fn(),
    logScreenView: jest.fn(() => Promise.reject(new Error('offline'))),
    setUserId: jest.fn(),
    setUserProperty: jest.fn(),
    resetAnalyticsData: jest.fn(),
  };
  initializeFirebaseAnalytics(() => service);
  logEvent('AppOpen');
  setCurrentScreen('TodayScreen');
  await new Promise(process.nextTick);
  expect(service.logEvent).toHaveBeenCalledWith('AppOpen', undefined);
  expect(service.logScreenView).toHaveBeenCalledWith({ screen_name: 'TodayScreen' });
  expect(warn).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test('device events reach all listeners, even if one removes itself when called', () => {
  const heard: unknown[] = [];
  const stop = onDeviceEvent('e', (payload) => {
    heard.push(payload);
    stop();
  });
  onDeviceEvent('e', (payload) => heard.push(`second ${payload}`));
  emitDeviceEvent('e', 1);
  emitDeviceEvent('e', 2);
  emitDeviceEvent('nobody');
  expect(heard).toEqual([1, 'second 1', 'second 2']);
});
