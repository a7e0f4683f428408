import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import {
  Segment,
  Slider,
  Swipeable,
  type SwipeableHandle,
  Toggle,
  Typography,
  useAnyFields,
  useFields,
  useMultipleAnyFields,
  useMultipleFields,
} from 'halvora-components';
import { StyleSheet } from 'react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';

jest.useFakeTimers();

it('reports a pressed option of a segment, and marks the one that the parent selects', () => {
  const onChange = jest.fn();
  const items = [
    { label: 'day', value: 'day' },
    { label: 'week', value: 'week' },
  ];
  const segment = (selected: string) => <Segment items={items} selected={selected} onChange={onChange} />;
  render(segment('day'));
  fireEvent.press(screen.getByRole('button', { name: 'Week' }));
  expect(onChange).toHaveBeenCalledWith('week');
  screen.getByRole('button', { name: 'Day', selected: true });
  screen.rerender(segment('week'));
  screen.getByRole('button', { name: 'Week', selected: true });
});

it('highlights the current option when a layout event arrives after a change of the selection', () => {
  const items = ['day', 'week'].map((value) => ({ label: value, value }));
  const getTrack = () => (screen.toJSON() as ReactTestRendererJSON).children![0] as ReactTestRendererJSON;
  render(<Segment items={items} selected="day" />);
  const { onLayout } = getTrack().props;
  screen.rerender(<Segment items={items} selected="week" />);
  act(() => onLayout({ nativeEvent: { layout: { width: 204, height: 40 } } }));
  const highlighter = getTrack().children![0] as ReactTestRendererJSON;
  expect(StyleSheet.flatten(highlighter.props.style).transform).toEqual([{ translateX: 100 }]);
});

it('turns pages through the handle, and reports each new page', () => {
  const onIndexChanged = jest.fn();
  let pages: SwipeableHandle | undefined;
  render(
    <Swipeable
      onIndexChanged={onIndexChanged}
      setRef={(handle) => {
        pages = handle;
      }}
    >
      <Typography>First</Typography>
      <Typography>Second</Typography>
      <Typography>Third</Typography>
    </Swipeable>,
  );
  const move = (turn: () => void) =>
    act(() => {
      turn();
      jest.advanceTimersByTime(1000);
    });
  move(() => pages!.scrollToNext());
  screen.getByText('Second');
  expect(screen.queryByText('First')).toBeNull();
  move(() => pages!.scrollToIndex({ index: 9 }));
  expect(onIndexChanged.mock.calls).toEqual([[1], [2]]);
});

it('shows the last page when the current one is removed', () => {
  const pages = (names: string[]) => (
    <Swipeable index={2}>
      {names.map((name) => (
        <Typography key={name}>{name}</Typography>
      ))}
    </Swipeable>
  );
  const { rerender } = render(pages(['First', 'Second', 'Third']));
  rerender(pages(['First', 'Second']));
  screen.getByText('Second');
});

it('keeps the height of the previous page until the next one has been measured', () => {
  const carousel = (index: number) => (
    <Swipeable autoHeight index={index}>
      <Typography>First</Typography>
      <Typography>Second</Typography>
    </Swipeable>
  );
  const { rerender, toJSON } = render(carousel(0));
  const getWindow = () => (toJSON() as ReactTestRendererJSON).children![0] as ReactTestRendererJSON;
  const getHeight = () => StyleSheet.flatten(getWindow().props.style).height;
  const measure = (text: string, height: number) =>
    fireEvent(screen.getByText(text, { includeHiddenElements: true }).parent!, 'layout', {
      nativeEvent: { layout: { height } },
    });
  measure('First', 300);
  measure('Second', 0); // not laid out yet
  rerender(carousel(1));
  expect(getHeight()).toBe(300);
  measure('Second', 500);
  expect(getHeight()).toBe(500);
});

it('starts a slider at its minimum, and reports its value on release and on each screen reader step', () => {
  const onChange = jest.fn();
  render(<Slider min={6} max={20} value={0} onChange={onChange} withValue aria-label="Weeks" />);
  screen.getByText('6');
  const frame = screen.getByLabelText('Weeks');
  const slider = frame.find(({ type }) => type === ('RNCSlider' as never));
  fireEvent(slider, 'onRNCSliderValueChange', { nativeEvent: { value: 12 } });
  expect(onChange).not.toHaveBeenCalled();
  screen.getByText('12');
  fireEvent(slider, 'onRNCSliderSlidingComplete', { nativeEvent: { value: 12 } });
  expect(onChange.mock.calls).toEqual([[12]]);
  fireEvent(frame, 'accessibilityAction', { nativeEvent: { actionName: 'decrement' } });
  expect(onChange.mock.calls).toEqual([[12], [11]]);
});

it('flips a toggle immediately, even if the parent keeps the old value', () => {
  const onChange = jest.fn();
  render(<Toggle active={false} onChange={onChange} text="Reminders" />);
  const toggle = () => screen.getByRole('switch', { name: 'Reminders' });
  fireEvent(toggle(), 'onValueChange', true);
  expect(onChange).toHaveBeenCalledWith(true);
  expect(toggle().props.value).toBe(true);
});

describe('selections', () => {
  const items = [{ value: 1 }, { value: 2, selected: true }, { value: 3 }];

  it('start with the options flagged as selected, and then change with each choice', () => {
    const single = renderHook(() => useFields(items)).result;
    act(() => single.current.onChange(3));
    expect(single.current.selectedValue).toBe(3);
    const several = renderHook(() => useMultipleFields(items)).result;
    act(() => several.current.onChange(3));
    act(() => several.current.onChange(2));
    expect(several.current.selectedValues).toEqual([3]);
  });

  it('are kept when a render creates equal options again, and start anew when the options differ', () => {
    const choose = ({ flagged }: { flagged: number }) => {
      const options = [1, 2, 3].map((value) => ({ value, selected: value === flagged }));
      return [useFields(options), useMultipleFields(options)] as const;
    };
    const { result, rerender } = renderHook(choose, { initialProps: { flagged: 1 } });
    const getSelected = () => [result.current[0].selectedValue, result.current[1].selectedValues];
    act(() => {
      result.current[0].onChange(2);
      result.current[1].onChange(2);
    });
    expect(getSelected()).toEqual([2, [1, 2]]);
    rerender({ flagged: 3 });
    expect(getSelected()).toEqual([3, [3]]);
  });

  it('flag the options that the parent selected', () => {
    const onChange = jest.fn();
    const flags = (fields: { selected: boolean }[]) => fields.map(({ selected }) => selected);
    expect(flags(renderHook(() => useAnyFields(items, 'value', undefined, 9)).result.current.fields)).not.toContain(
      true,
    );
    const { result } = renderHook(() => useMultipleAnyFields(items, 'value', onChange, [3]));
    expect(flags(result.current.fields)).toEqual([false, false, true]);
    result.current.onChange(3);
    result.current.onChange(1);
    expect(onChange.mock.calls).toEqual([[[]], [[3, 1]]]);
  });
});
