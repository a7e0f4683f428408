import { act, render } from '@testing-library/react-native';
import { StatusBar } from 'expo-status-bar';
import { useStatusBar } from 'halvora-components';
import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';

function Screen() {
  useStatusBar('light-content');
  return null;
}

test("keeps a screen's status bar style until it closes, even when Android enters dark mode", async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const { setStyle } = NativeModules.StatusBarManager;
  const settle = (change: () => void) =>
    act(async () => {
      change();
      await new Promise(setImmediate);
    });
  const build = (screen: boolean) => (
    <>
      <StatusBar style="dark" />
      {screen && <Screen />}
    </>
  );
  const { rerender } = render(build(true));
  await settle(() => DeviceEventEmitter.emit('appearanceChanged', { colorScheme: 'dark' }));
  expect(setStyle).toHaveBeenLastCalledWith('light-content');
  await settle(() => rerender(build(false)));
  expect(setStyle).toHaveBeenLastCalledWith('dark-content');
});
