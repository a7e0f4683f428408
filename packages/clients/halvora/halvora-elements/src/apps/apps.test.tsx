import { fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { PRCards, useHalvoraAppsInfo, useHalvoraAppsList } from 'halvora-elements';
import { type AppConfig, ConfigContext, defaultClientConfig, initializeFirebaseAnalytics } from 'halvora-utils';
import { type ReactNode, useContext } from 'react';
import { Linking, Platform } from 'react-native';

const config = { values: { ...defaultClientConfig, app: { app: 'dietTracker' } } } as AppConfig;
const wrapper = ({ children }: { children: ReactNode }) => (
  <ConfigContext value={{ ...useContext(ConfigContext), config }}>{children}</ConfigContext>
);
const { markets, clients } = defaultClientConfig;

test.each([
  ['android', markets.vunto.google_play.link],
  ['ios', markets.vunto.app_store.link],
  ['web', clients.fasting.url],
] as const)('on %s, links an app to %s', (platform, link) => {
  jest.replaceProperty(Platform, 'OS', platform);
  const select = (options: Record<string, unknown>) => options[platform] ?? options.default;
  jest.spyOn(Platform, 'select').mockImplementation(select as typeof Platform.select);
  const { halvoraAppsInfo, halvoraAppsList } = renderHook(useHalvoraAppsInfo, { wrapper }).result.current;
  expect(halvoraAppsInfo.fasting).toMatchObject({ name: 'Vunto', link, webUrl: clients.fasting.url });
  expect(halvoraAppsList.map(({ name }) => name)).toEqual(['Uzel', 'Tolvek', 'Vunto', 'Dorfu', 'Pellum']);
  jest.restoreAllMocks();
});

test('lists all apps of the family except the running one', () => {
  const { result } = renderHook(() => useHalvoraAppsList(false), { wrapper });
  expect(result.current).toEqual(['fasting', 'habits', 'water', 'programTraining']);
});

test('advertises an app until the user closes the card', () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const logEvent = jest.fn();
  initializeFirebaseAnalytics(() => ({ logEvent }) as never);
  const { rerender } = render(<PRCards apps={['water']} />, { wrapper });
  fireEvent.press(screen.getByRole('button', { name: /Water tracker/ }));
  expect(openURL).toHaveBeenCalledWith(markets.pellum.app_store.link);
  expect(logEvent).toHaveBeenCalledWith('PRCardOpenPellum', undefined);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  rerender(<PRCards apps={['habits']} />);
  expect(screen.queryByRole('button')).toBeNull();
});
