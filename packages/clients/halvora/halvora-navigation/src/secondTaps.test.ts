import { navigationRef } from './navigationRef';
import { dropSecondTaps } from './secondTaps';

jest.mock('./navigationRef', () => ({ navigationRef: { isReady: () => true, getCurrentRoute: jest.fn() } }));

const FIRST = { time: 0, screen: 'diary', name: 'Add', x: 100 };

test.each([
  ['of two quick taps the second, when a screen has come', { time: 120, screen: 'foods', name: 'Avocado' }, true],
  ['a tap after a look at the screen', { time: 400, screen: 'foods', name: 'Avocado' }, false],
  ['a tap elsewhere', { time: 120, screen: 'foods', name: 'Avocado', x: 200 }, false],
  ['the same button on the screen that has come', { time: 120, screen: 'foods', name: 'Add' }, false],
  ['a tap on the same screen', { time: 120, screen: 'diary', name: 'Remove' }, false],
])('drops the right taps: %s', (_, second, dropped) => {
  let onClick: ((event: object) => void) | undefined;
  const addEventListener = (_type: string, listener: typeof onClick) => {
    onClick = listener;
  };
  Object.assign(globalThis, { window: { addEventListener } });
  dropSecondTaps();
  const stop = jest.fn();
  for (const { time, screen, name, x } of [FIRST, { ...FIRST, ...second }]) {
    (navigationRef.getCurrentRoute as jest.Mock).mockReturnValue({ key: screen });
    const target = { closest: () => ({ getAttribute: () => name }) };
    onClick?.({
      detail: 1,
      timeStamp: time,
      clientX: x,
      clientY: 0,
      target,
      preventDefault: stop,
      stopImmediatePropagation: stop,
    });
  }
  expect(stop).toHaveBeenCalledTimes(dropped ? 2 : 0);
});
