import { act, render } from '@testing-library/react-native';
import { ElementsContext } from 'halvora-components';
import { RootScreenWrapper } from 'halvora-elements';
import { useContext } from 'react';
import { Platform, Text } from 'react-native';

type Listener = (event: object) => void;

const mockPush = jest.fn();
const mockPhone = {
  opening: null as object | null,
  onTap: (() => undefined) as Listener,
  onMessage: jest.fn() as Listener,
};
jest.mock('expo-notifications', () => {
  const listen = (name: 'onTap' | 'onMessage') => (listener: Listener) => {
    mockPhone[name] = listener;
    return { remove: () => undefined };
  };
  return {
    getLastNotificationResponse: () => mockPhone.opening,
    clearLastNotificationResponse: () => {
      mockPhone.opening = null;
    },
    addNotificationResponseReceivedListener: listen('onTap'),
    addNotificationReceivedListener: listen('onMessage'),
  };
});
jest.mock('halvora-navigation', () => ({
  ...jest.requireActual('halvora-navigation'),
  useHistory: () => ({ push: mockPush }),
}));

const message = (identifier: string, data: object) => ({
  request: { identifier, content: { data: null }, trigger: { type: 'push', remoteMessage: { data } } },
});
const post = (id: string, postId = id) => message(id, { type: 'post', postId });
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

function App({ popups = 0 }) {
  const context = useContext(ElementsContext);
  return (
    <ElementsContext value={{ ...context, activePopups: popups }}>
      <RootScreenWrapper>
        <Text>Today</Text>
      </RootScreenWrapper>
    </ElementsContext>
  );
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.replaceProperty(Platform, 'OS', 'android');
  mockPush.mockClear();
  mockPhone.opening = null;
});

test('opens the post of the notification that launched the app, once and after the start', () => {
  mockPhone.opening = { notification: post('a') };
  const { unmount } = render(<App />);
  mockPhone.onTap({ notification: post('a') });
  pass(1699);
  expect(mockPush).not.toHaveBeenCalled();
  pass(1);
  expect(mockPush.mock.calls).toEqual([['posts/a']]);
  unmount();
  render(<App />); // the screen is mounted again when another user signs in
  pass(10_000);
  expect(mockPush).toHaveBeenCalledTimes(1);
});

test.each([
  ['of different posts', [post('a'), post('b')], ['posts/a', 'posts/b']],
  ['that came twice', [post('a'), post('a')], ['posts/a']],
  ['without a post', [message('a', { type: 'post' }), message('b', { type: 'welcome' })], []],
])('while the app is open, handles messages %s', (_, messages, opened) => {
  render(<App />);
  pass(5000);
  for (const sent of messages) mockPhone.onMessage(sent);
  pass(1);
  expect(mockPush.mock.calls.flat()).toEqual(opened);
});

test('on iOS, reads the data from the payload, and opens a post only when its notification is tapped', () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  mockPhone.onMessage = jest.fn();
  render(<App />);
  mockPhone.onMessage(post('a'));
  const trigger = { type: 'push', payload: { aps: {}, type: 'post', postId: 'b' } };
  mockPhone.onTap({ notification: { request: { identifier: 'b', content: { data: null }, trigger } } });
  pass(1700);
  expect(mockPush.mock.calls).toEqual([['posts/b']]);
});

test('stays on the screen while a popup is open, and opens the post each time the user taps the notification', () => {
  const { rerender } = render(<App />);
  mockPhone.onMessage(post('a'));
  rerender(<App popups={1} />);
  pass(1700);
  rerender(<App />);
  pass(10_000);
  expect(mockPush).not.toHaveBeenCalled();
  for (const count of [1, 2]) {
    mockPhone.onTap({ notification: post('a') });
    pass(1);
    expect(mockPush.mock.calls).toEqual(Array(count).fill(['posts/a']));
  }
});
