import { NavigationContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { AssistantWelcome } from './AssistantWelcome';

jest.mock('./AssistantTipsList', () => ({ AssistantTipsList: () => null }));
const mockPlay = jest.fn();
let mockEnd: (cancelled: boolean) => void;
jest.mock('lottie-react-native', () => ({
  __esModule: true,
  default: ({ ref, onAnimationFinish }: { ref: unknown; onAnimationFinish: typeof mockEnd }) => {
    mockEnd = onAnimationFinish;
    require('react').useImperativeHandle(ref, () => ({ play: mockPlay }));
    return null;
  },
}));

test('plays the mascot for a few seconds on each visit, and stops it while the screen is hidden', () => {
  jest.useFakeTimers();
  const listeners: (() => void)[] = [];
  let isFocused = true;
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_: string, listener: () => void) => {
      listeners.push(listener);
      return () => undefined;
    },
  } as never;
  render(
    <NavigationContext value={navigation}>
      <AssistantWelcome onSelectQuestion={jest.fn()} />
    </NavigationContext>,
  );
  const turn = (focused: boolean) => {
    isFocused = focused;
    act(() => {
      for (const notify of listeners) notify();
    });
  };
  const countPlays = () => {
    mockPlay.mockClear();
    for (let second = 0; second < 10; second += 1) {
      act(() => jest.advanceTimersByTime(1000));
      act(() => mockEnd(false));
    }
    return mockPlay.mock.calls.length;
  };
  expect(countPlays()).toBe(2);
  turn(false);
  expect(countPlays()).toBe(0);
  turn(true);
  expect(countPlays()).toBe(2);
});
