import { NavigationContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Lottie } from 'halvora-components';
import type { ComponentProps } from 'react';
import { AppState } from 'react-native';

const mockPlay = jest.fn();
const mockSteps: string[] = [];
let mockEnd: (cancelled: boolean) => void;
let mockPlayers = 0;
jest.mock('lottie-react-native', () => {
  const { useEffect, useImperativeHandle } = require('react');
  return {
    __esModule: true,
    default: ({ ref, onAnimationFinish }: { ref: unknown; onAnimationFinish: typeof mockEnd }) => {
      mockEnd = onAnimationFinish;
      useImperativeHandle(ref, () => ({
        play: mockPlay,
        pause: () => mockSteps.push('pause'),
        resume: () => mockSteps.push('resume'),
      }));
      useEffect(() => {
        mockPlayers += 1;
      }, []);
      return null;
    },
  };
});

const source = { v: '5', fr: 30, ip: 0, op: 30, w: 1, h: 1, layers: [] };
const animation = (props: Partial<ComponentProps<typeof Lottie>>) => <Lottie source={source} {...props} />;
const end = () => act(() => mockEnd(false));
beforeEach(() => mockPlay.mockClear());

const follow = jest.spyOn(AppState, 'addEventListener');
const leaveAndComeBack = () => {
  const change = follow.mock.calls.at(-1)![1] as (state: string) => void;
  act(() => change('background'));
  act(() => change('active'));
};

it('reports its end only once, even if it restarts when the app returns to the foreground', () => {
  const onFinished = jest.fn();
  render(animation({ onFinished }));
  end();
  const players = mockPlayers;
  leaveAndComeBack();
  expect(mockPlayers).toBe(players + 1);
  end();
  expect(onFinished).toHaveBeenCalledTimes(1);
});

it('loops, waits at the end while `prevent` is set, and then restarts', () => {
  const { rerender } = render(animation({ loop: true }));
  end();
  end();
  expect(mockPlay).toHaveBeenCalledTimes(2);
  rerender(animation({ loop: true, prevent: true }));
  end();
  expect(mockPlay).toHaveBeenCalledTimes(2);
  rerender(animation({ loop: true }));
  expect(mockPlay).toHaveBeenCalledTimes(3);
  leaveAndComeBack();
  expect(mockPlay).toHaveBeenCalledTimes(4);
});

it('does not restart after it has reported its end', () => {
  const onFinished = jest.fn();
  const { rerender } = render(animation({ loop: true, prevent: true, onFinished }));
  end();
  rerender(animation({ loop: true, onFinished }));
  expect(onFinished).toHaveBeenCalledTimes(1);
  expect(mockPlay).not.toHaveBeenCalled();
});

it('pauses an endless animation while its screen is not focused, but not one that reports its end', () => {
  const listeners: (() => void)[] = [];
  let focused = true;
  const navigation = {
    isFocused: () => focused,
    addListener: (_: string, listener: () => void) => {
      listeners.push(listener);
      return () => undefined;
    },
  } as never;
  const turn = (to: boolean) => {
    focused = to;
    act(() => {
      for (const listener of listeners) listener();
    });
  };
  const leave = (props: Partial<ComponentProps<typeof Lottie>>) => {
    mockSteps.length = 0;
    const { unmount } = render(<NavigationContext value={navigation}>{animation(props)}</NavigationContext>);
    turn(false);
    turn(true);
    unmount();
    return mockSteps;
  };
  expect(leave({ infinite: true })).toEqual(['pause', 'resume']);
  expect(leave({ onFinished: jest.fn() })).toEqual([]);
});
