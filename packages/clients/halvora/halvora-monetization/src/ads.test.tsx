import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { AdmobTips, Commerce, StaticAdmobBanner, useAdmobInterstitial, useAdmobRewarded } from 'halvora-monetization';
import { type AppConfig, ConfigContext, defaultClientConfig } from 'halvora-utils';
import { type ReactNode, useContext } from 'react';
import { AppState, Text } from 'react-native';
import type { Admob, FullScreenAd } from './types';

class MockAd implements FullScreenAd {
  static readonly all: MockAd[] = [];
  loaded = false;
  shown = 0;
  private readonly listeners = new Set<(earned: boolean) => void>();

  constructor() {
    MockAd.all.push(this);
  }
  load = () => undefined;
  show = async () => {
    this.shown++;
  };
  subscribe = (listener: (earned: boolean) => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };
  finishLoading() {
    this.loaded = true;
    for (const listener of this.listeners) listener(false);
  }
}

let mockFailBanner = () => undefined;
const MockBanner: Admob['Banner'] = ({ onError }) => {
  mockFailBanner = () => void onError();
  return <Text>Banner</Text>;
};

jest.mock('./admob', () => ({
  admob: {
    available: true,
    get Banner() {
      return MockBanner;
    },
    createFullScreenAd: () => new MockAd(),
  },
}));

const NOW = Date.UTC(2026, 5, 15, 12);
const config = { env: 'production', values: defaultClientConfig } as AppConfig;
const wrapper = ({ children }: { children: ReactNode }) => (
  <ConfigContext value={{ ...useContext(ConfigContext), config }}>{children}</ConfigContext>
);
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

beforeEach(async () => {
  jest.useFakeTimers({ now: NOW });
  await AsyncStorage.clear();
});

test.each([
  [10, 50],
  [50, 70],
])('a banner that fails %i s after a full minute returns %i s later', async (failedAt, away) => {
  render(<StaticAdmobBanner />, { wrapper });
  await pass(failedAt);
  act(() => mockFailBanner());
  expect(screen.queryByText('Banner')).toBeNull();
  await pass(away - 1);
  expect(screen.queryByText('Banner')).toBeNull();
  await pass(1);
  screen.getByText('Banner');
});

test.each([
  [119, true],
  [120, false],
])('keeps the old banner after %i s in the background: %s', async (absence, stays) => {
  const listen = jest.mocked(AppState.addEventListener).mockClear();
  render(<StaticAdmobBanner />, { wrapper });
  const change = (state: 'active' | 'background') =>
    act(() => {
      for (const [, listener] of listen.mock.calls) listener(state);
    });
  change('background');
  jest.setSystemTime(NOW + absence * 1000);
  change('active');
  expect(!!screen.queryByText('Banner')).toBe(stays);
  await pass(1);
  screen.getByText('Banner');
});

test('shows at most one ad per minute between screens, and loads it once for the whole app', async () => {
  const { result } = renderHook(() => [useAdmobInterstitial(), useAdmobInterstitial()] as const, { wrapper });
  await pass(0);
  expect(await result.current[0].onScreenChange()).toBe(false);
  const [ad, ...others] = MockAd.all;
  expect(others).toHaveLength(0);
  act(() => ad!.finishLoading());
  await act(async () => expect(await result.current[0].onScreenChange()).toBe(true));
  expect(await result.current[0].onScreenChange()).toBe(false);
  await pass(60);
  expect(result.current[1].available).toBe(false);
  await pass(60);
  expect(result.current[1].available).toBe(true);
  expect(ad!.shown).toBe(1);
});

test('without an ad unit, a rewarded ad is promoted, but not available', async () => {
  const { result } = renderHook(() => useAdmobRewarded(), { wrapper });
  await pass(0);
  expect(result.current).toMatchObject({ available: false, promoted: true });
});

test('shows no ad right after the start, nor before a modal', async () => {
  const ad = MockAd.all[0]!;
  ad.shown = 0;
  const go = async (name: string) => {
    rerender(<Commerce authorized screen={name} />);
    await pass(0);
    return ad.shown;
  };
  const { rerender } = render(<Commerce authorized screen="Today" />, { wrapper });
  await pass(60);
  expect(await go('Discover')).toBe(0);
  await pass(60);
  expect(await go('SocialsModal')).toBe(0);
  expect(await go('Profile')).toBe(1);
});

test('hides the gift after it was opened, until the next minute', async () => {
  render(<AdmobTips theme="white" />, { wrapper });
  await pass(0);
  const gift = () => screen.queryByRole('button', { name: 'Tips' });
  fireEvent.press(gift()!);
  await pass(2);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(gift()).toBeNull();
  await pass(60);
  expect(gift()).not.toBeNull();
});
