import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DAY_S } from 'core';
import { getInstallationTimeAsync } from 'expo-application';
import { ElementsProvider, ToastProvider } from 'halvora-components';
import { Popup, SmartPopup } from 'halvora-elements';
import { type AppConfig, ConfigContext, defaultClientConfig, initializeFirebaseAnalytics } from 'halvora-utils';
import { type ReactNode, useContext } from 'react';
import { Linking, Platform } from 'react-native';
import { isPromptAvailable, markPrompt, type Prompt, type PromptState } from './records';

jest.mock('expo-application', () => ({ getInstallationTimeAsync: jest.fn() }));

const NOW = Date.UTC(2026, 5, 15);
const KEYS = {
  anonym: 'NOTE_STORAGE:ANONYM',
  notifications: 'NOTE_STORAGE:NOTIFICATIONS',
  emails: 'NOTE_STORAGE:EMAILS',
  feedback: 'POPUP_STORAGE:FEEDBACK',
};

/** Sets the time of the installation and the stored records. All times are given in seconds before now. */
async function setUp(installedAgo: number, records: Partial<Record<Prompt, PromptState>> = {}) {
  jest.mocked(getInstallationTimeAsync).mockResolvedValue(new Date(NOW - installedAgo * 1000));
  await AsyncStorage.clear();
  for (const [prompt, state] of Object.entries(records)) {
    const times = Object.entries(state).map(([event, ago]) => [event, NOW / 1000 - ago]);
    await AsyncStorage.setItem(KEYS[prompt as Prompt], JSON.stringify(Object.fromEntries(times)));
  }
}

beforeEach(() => jest.useFakeTimers({ now: NOW }));

test.each<[Prompt, boolean, number, Partial<Record<Prompt, PromptState>>]>([
  ['anonym', false, DAY_S - 1, {}],
  ['anonym', true, DAY_S, {}],
  ['anonym', false, 30 * DAY_S, { emails: { skipped: 299 } }],
  ['anonym', true, 30 * DAY_S, { emails: { skipped: 300 }, feedback: { showed: 1 } }],
  ['anonym', false, 30 * DAY_S, { anonym: { showed: 5 * DAY_S } }],
  ['anonym', true, 30 * DAY_S, { anonym: { showed: 5 * DAY_S + 1 } }],
  ['anonym', false, 3000 * DAY_S, { anonym: { finished: 2000 * DAY_S } }],
  ['emails', true, 30 * DAY_S, { emails: { finished: 7 * DAY_S + 1 } }],
  ['feedback', false, 30 * DAY_S, { feedback: { showed: 15 * DAY_S } }],
  ['feedback', true, 30 * DAY_S, { feedback: { showed: 16 * DAY_S }, anonym: { showed: 1 } }],
])('%s is available: %s, installed %i s ago, after %j', async (prompt, available, installedAgo, records) => {
  await setUp(installedAgo, records);
  expect(await isPromptAvailable(prompt)).toBe(available);
});

test('asks for notifications only on iOS', async () => {
  await setUp(30 * DAY_S);
  expect(await isPromptAvailable('notifications')).toBe(true);
  jest.replaceProperty(Platform, 'OS', 'android');
  expect(await isPromptAvailable('notifications')).toBe(false);
  jest.restoreAllMocks();
});

test('replaces the record of a prompt with its latest event', async () => {
  await setUp(30 * DAY_S, { anonym: { finished: 10 } });
  markPrompt('anonym', 'showed');
  expect(JSON.parse((await AsyncStorage.getItem(KEYS.anonym)) ?? '')).toEqual({ showed: NOW / 1000 });
});

describe('the feedback popup', () => {
  const config = { values: { ...defaultClientConfig, app: { app: 'dietTracker' } } } as AppConfig;
  const Config = ({ children }: { children: ReactNode }) => (
    <ConfigContext value={{ ...useContext(ConfigContext), config }}>{children}</ConfigContext>
  );
  const logEvent = jest.fn();
  beforeAll(() => initializeFirebaseAnalytics(() => ({ logEvent }) as never));
  const build = (otherOpen = false) => (
    <Config>
      <ElementsProvider>
        <ToastProvider>
          <SmartPopup type="feedback" />
          <Popup visible={otherOpen} />
        </ToastProvider>
      </ElementsProvider>
    </Config>
  );
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const isAsked = () => !!screen.queryByText('Enjoying the app?');

  it('waits for the delay and for other popups, and opens once', async () => {
    await setUp(30 * DAY_S);
    const { rerender } = render(build(true));
    await pass(4000);
    expect(isAsked()).toBe(false);
    rerender(build());
    await pass(200);
    await pass(1500); // the longest that a popup waits for iOS to dismiss the previous one
    expect(isAsked()).toBe(true);
    fireEvent.press(screen.getByRole('button', { name: 'Close' }));
    jest.setSystemTime(NOW + 20 * DAY_S * 1000);
    await pass(70_000);
    expect(isAsked()).toBe(false);
    expect(logEvent.mock.calls).toEqual([['showSmartPopup', { type: 'feedback' }]]);
  });

  it.each([
    [2, 0],
    [5, 1],
  ])('after a rating of %i, opens the store %i times', async (rating, opened) => {
    const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
    await setUp(30 * DAY_S);
    render(build());
    await pass(3000);
    expect(screen.getByRole('button', { name: 'Confirm' })).toBeDisabled();
    fireEvent.press(screen.getByRole('radio', { name: String(rating) }));
    expect(!!screen.queryByPlaceholderText('Leave feedback')).toBe(!opened);
    fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
    screen.getByText('Thank you for your feedback! Have a nice day!');
    await pass(1000);
    expect(openURL).toHaveBeenCalledTimes(opened);
    openURL.mockRestore();
    await pass(1000); // until iOS has dismissed this popup, that of the next test can't open
  });
});
