import { navigationRef } from './navigationRef';
import { dropSecondTaps } from './secondTaps';

jest.mock('./navigationRef', () => ({ navigationRef: { isReady: () => true, getCurrentRoute: jest.fn() } }));

const FIRST = { time: 0, screen: 'diary', name: 'Add', x: 100, popup: null as string | null };

test.each([
  ['the second of two quick taps after the screen has changed', { time: 400, screen: 'foods', name: 'Avocado' }, true],
  ['a later tap', { time: 600, screen: 'foods', name: 'Avocado' }, false],
  ['a quick tap at another position', { time: 120, screen: 'foods', name: 'Avocado', x: 200 }, false],
  ['a quick tap on a button with the same name', { time: 120, screen: 'foods', name: 'Add' }, false],
  ['a quick tap on the same screen', { time: 120, screen: 'diary', name: 'Remove' }, false],
  ['a quick tap in the popup that has opened', { time: 120, popup: 'Portion' }, true],
])('decides whether to ignore %s', (_, second, dropped) => {
  let onClick: ((event: object) => void) | undefined;
  const addEventListener = (_type: string, listener: typeof onClick) => {
    onClick = listener;
  };
  Object.assign(globalThis, { window: { addEventListener } });
  dropSecondTaps();
  const stop = jest.fn();
  for (const { time, screen, name, x, popup } of [FIRST, { ...FIRST, ...second }]) {
    (navigationRef.getCurrentRoute as jest.Mock).mockReturnValue({ key: screen });
    const target = {
      closest: (selector: string) => (selector === '[aria-modal]' ? popup : { getAttribute: () => name }),
    };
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
