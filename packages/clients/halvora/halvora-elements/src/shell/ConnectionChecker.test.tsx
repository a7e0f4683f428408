import { act, render, screen } from '@testing-library/react-native';
import { reconnectDatabases } from 'database';
import { ConnectionChecker } from 'halvora-elements';
import { type AppConfig, ConfigProvider } from 'halvora-utils';
import { DeviceEventEmitter, Text } from 'react-native';

interface Network {
  wifi: boolean;
  answer: (resolve: (reply: Response) => void, reject: (error: Error) => void) => void;
}
const LATENCY_MS = 80;
const working: Network = { wifi: true, answer: (resolve) => resolve(new Response(null, { status: 503 })) };
let mockNetwork = working;
jest.mock('@react-native-community/netinfo', () => {
  require('react-native').NativeModules.RNCNetInfo.getCurrentState = async () => ({ isConnected: mockNetwork.wifi });
  return jest.requireActual('@react-native-community/netinfo');
});

jest.mock('database', () => ({
  ...jest.requireActual('database'),
  reconnectDatabases: jest.fn(async () => undefined),
}));

const ask = jest
  .spyOn(global, 'fetch')
  .mockImplementation(() => new Promise((...reply) => setTimeout(mockNetwork.answer, LATENCY_MS, ...reply)));

const config = {
  env: 'production',
  values: { clients: { dietTracker: { url: 'https://tolvek.example' } } },
} as unknown as AppConfig;
const storage = { version: 1, purgeStore: async () => undefined };
const actions = { registerUser: () => async () => null, updateUser: () => async () => null };

function start(network: Network) {
  jest.useFakeTimers();
  mockNetwork = network;
  render(
    <ConfigProvider config={config} storage={storage} actions={actions}>
      <ConnectionChecker>
        <Text>Diary</Text>
      </ConnectionChecker>
    </ConfigProvider>,
  );
}
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const see = () => ['Diary', "You're offline"].find((text) => screen.queryByText(text)) ?? 'nothing';

test('on iOS, tests the connection with the app’s own URL, accepts any response, and stops after the first', async () => {
  start(working);
  expect(see()).toBe('nothing');
  await pass(LATENCY_MS);
  expect(see()).toBe('Diary');
  expect(new Set(ask.mock.calls.map(([url]) => url))).toEqual(new Set(['https://tolvek.example']));
  ask.mockClear();
  await pass(600_000);
  expect(ask).not.toHaveBeenCalled();
});

const cutOff: Network['answer'] = (_, reject) => reject(new TypeError('Network request failed'));
test.each([
  ['without Wi-Fi', { wifi: false, answer: cutOff }],
  ['when requests fail', { wifi: true, answer: cutOff }],
  ['when requests get no response', { wifi: true, answer: () => undefined }],
])('shows that the device is offline %s, and starts the app as soon as it is online', async (_, broken) => {
  start(broken);
  await pass(7000);
  expect(see()).toBe("You're offline");
  mockNetwork = working;
  // In the last case, NetInfo only tests again after its first request has timed out, 15 s after the start.
  await pass(12_000);
  expect(see()).toBe('Diary');
});

test('reconnects the databases as soon as the network is back', async () => {
  start(working);
  await pass(3000);
  const change = (isConnected: boolean) =>
    act(async () => DeviceEventEmitter.emit('netInfo.networkStatusDidChange', { isConnected }));
  await change(true);
  await change(false);
  expect(reconnectDatabases).not.toHaveBeenCalled();
  await change(true);
  expect(reconnectDatabases).toHaveBeenCalledTimes(1);
});
