import { act, renderHook } from '@testing-library/react-native';
import { useDelay, useSyncedState } from 'halvora-components';

jest.useFakeTimers();
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

describe('a delay', () => {
  const start = (wait: number, reset = false) =>
    renderHook(({ isReset }: { isReset: boolean }) => useDelay(wait, isReset), { initialProps: { isReset: reset } });

  it('is over immediately if there is no wait', () => {
    expect(start(0, true).result.current).toBe(true);
  });

  it('starts again when it is reset after the wait', () => {
    const { result, rerender } = start(3000);
    pass(3000);
    expect(result.current).toBe(true);
    rerender({ isReset: true });
    pass(1000);
    rerender({ isReset: false });
    expect(result.current).toBe(false);
    pass(2000);
    expect(result.current).toBe(true);
  });

  it('keeps running when it is reset during the wait', () => {
    const { result, rerender } = start(3000);
    pass(2000);
    rerender({ isReset: true });
    pass(1000);
    expect(result.current).toBe(false);
    rerender({ isReset: false });
    expect(result.current).toBe(true);
  });
});

it("a local copy can be changed, and is replaced when the parent's value changes", () => {
  const { result, rerender } = renderHook(({ value }: { value: number }) => useSyncedState(value), {
    initialProps: { value: 1 },
  });
  act(() => result.current[1](5));
  rerender({ value: 1 });
  expect(result.current[0]).toBe(5);
  rerender({ value: 2 });
  expect(result.current[0]).toBe(2);
});
