import { act, renderHook } from '@testing-library/react-native';
import { type StyleFactoryInput, useScreenSizes, useStyles } from 'halvora-components';
import { Dimensions, StyleSheet } from 'react-native';

const resize = (width: number, height = 800) =>
  act(() => {
    const size = { width, height, scale: 2, fontScale: 1 };
    Dimensions.set({ window: size, screen: size });
  });

it.each([
  [320, 'mobile'],
  [767.99, 'mobile'],
  [768, 'tablet'],
  [1023.99, 'tablet'],
  [1024, 'desktop'],
])('classifies a window width of %d points as "%s"', (width, name) => {
  resize(width);
  const { result } = renderHook(useScreenSizes);
  expect(result.current).toEqual({ desktop: false, tablet: false, mobile: false, [name]: true });
});

it('reports a width between two size classes once, and treats it as mobile', () => {
  const report = jest.spyOn(console, 'warn').mockImplementation();
  resize(767.995);
  const { result } = renderHook(() => [useScreenSizes(), useScreenSizes()]);
  expect(result.current[0]).toEqual({ desktop: false, tablet: false, mobile: true });
  expect(report).toHaveBeenCalledTimes(1);
  report.mockRestore();
});

it('creates the styles again only when the window or the inputs change', () => {
  resize(390);
  const createStyles = ({ window, stylesProps: gap }: StyleFactoryInput<number>) =>
    StyleSheet.create({ box: { width: window.width, gap } });
  const { result, rerender } = renderHook(({ gap }: { gap: number }) => useStyles(createStyles, gap), {
    initialProps: { gap: 4 },
  });
  const first = result.current;
  rerender({ gap: 4 });
  expect(result.current).toBe(first);
  rerender({ gap: 8 });
  expect(result.current.box).toEqual({ width: 390, gap: 8 });
  resize(820);
  expect(result.current.box).toEqual({ width: 820, gap: 8 });
});
