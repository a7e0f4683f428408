import { Platform, UIManager } from 'react-native';
import { prepareFirestore } from '../../jest.setup';

prepareFirestore();

// Otherwise react-native-screens logs an error, because it finds no native views.
jest.mocked(UIManager.getViewManagerConfig).mockReturnValue({ Commands: {} });

// These tests run in Node, without native SDKs. Use the browser versions of the modules that need one.
const CLIENTS = '../../packages/clients/halvora';
for (const path of [
  'halvora-auth/src/providers/consent',
  'halvora-monetization/src/admob',
  'halvora-navigation/src/links/linkSdk',
  'halvora-utils/src/analytics/service',
  'halvora-utils/src/errors/reporter',
])
  jest.doMock(`${CLIENTS}/${path}`, () => jest.requireActual(`${CLIENTS}/${path}.web`));
// Tests can't see native animations, so run all of them in JavaScript.
jest.doMock(`${CLIENTS}/halvora-components/src/styles/nativeDriver`, () => ({ NATIVE_DRIVER: false }));

// The heights of the status bar and the system's navigation bar, which cover the edges of the app.
const insets =
  Platform.OS === 'ios' ? { top: 59, bottom: 34, left: 0, right: 0 } : { top: 24, bottom: 24, left: 0, right: 0 };
jest.doMock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context/jest/mock').default,
  useSafeAreaInsets: () => insets,
}));

global.expo.reloadAppAsync = async () => undefined;

type Dialog = { value: Date; onValueChange: (event: object, date: Date) => void };
jest.doMock('@react-native-community/datetimepicker', () => ({
  __esModule: true,
  default: () => null,
  DateTimePickerAndroid: { open: ({ value, onValueChange }: Dialog) => onValueChange({}, value) },
}));

const allowed = { granted: true, data: 'token', remove: () => undefined };
jest.doMock(
  'expo-notifications',
  () =>
    new Proxy(
      {
        __esModule: true,
        getAllScheduledNotificationsAsync: async () => [],
        getLastNotificationResponse: () => null,
      },
      {
        get: (own, name) =>
          own[name as '__esModule'] ?? (/Async$/.test(String(name)) ? async () => allowed : () => allowed),
      },
    ),
);
