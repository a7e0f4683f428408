import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Calendar, type CalendarProps, useRelativeDateFormat } from 'halvora-elements';
import { setLocale } from 'halvora-localization';
import { DateTime } from 'luxon';
import { getDayState, getMonthDays, getWeeks } from './month';
import { getDaysOfWeek } from './week';

const utc = (date: string) => DateTime.fromISO(date, { zone: 'utc' });
const key = (date: string) => utc(date).toSeconds();

test.each([
  ['2021-02-01', 4, 0, 0],
  ['2021-05-01', 6, 5, 6],
  ['2026-11-01', 6, 6, 6],
])('splits the month of %s into %i weeks from Monday to Sunday', (month, weeks, before, after) => {
  const cells = getWeeks(getMonthDays(utc(month), utc(month), { future: true, past: true }));
  expect(cells).toHaveLength(weeks);
  expect(cells.every((week) => week.length === 7)).toBe(true);
  expect(cells[0]?.findIndex(Boolean)).toBe(before);
  expect([...(cells.at(-1) ?? [])].reverse().findIndex(Boolean)).toBe(after);
});

test.each(['en', 'ar', 'ja', 'ru', 'fi', 'pt-PT'])('gives the weekdays short and unique names in %s', (locale) => {
  const names = getDaysOfWeek(locale);
  expect(new Set(names).size).toBe(7);
  expect(names.every(({ length }) => length <= 3)).toBe(true);
});

test.each([
  [-1, 0, 'idle'],
  [-1, 79.9, 'warning'],
  [-1, 80, 'success'],
  [-1, 120.9, 'success'],
  [-1, 121, 'warning'],
  [0, 100, 'today'],
  [1, 100, 'idle'],
])('%i days from today, with %d percent of the goal reached, a day is "%s"', (days, percents, state) => {
  const [today, date] = [utc('2026-06-15'), utc('2026-06-15').plus({ days })];
  expect(getDayState({ date, timestamp: date.toSeconds(), percents, disabled: false }, false, today.toSeconds())).toBe(
    state,
  );
});

describe('on 15 June 2026', () => {
  beforeEach(() => jest.useFakeTimers({ now: utc('2026-06-15T12:00').toJSDate() }));

  const onSelect = jest.fn();
  const show = (props: CalendarProps = {}) =>
    render(<Calendar zone="utc" sync withControls onSelect={onSelect} {...props} />);
  const day = (name: string) => screen.getByRole('button', { name });
  const tap = (name: string) => fireEvent.press(day(name));
  const chosen = () =>
    screen
      .getAllByRole('button', { selected: true })
      .map((button) => button.props.accessibilityLabel ?? button.props['aria-label']);

  it('opens the month of the selected day, and stays within the first and last month', () => {
    show({ selectedTimestamps: [key('2026-04-30')], minMonthDate: utc('2026-02-20'), maxMonthDate: utc('2026-05-02') });
    screen.getByText('April');
    tap('March');
    tap('February');
    screen.getByText('February');
    expect(screen.queryByRole('button', { name: 'January' })).toBeNull();
    for (const month of ['March', 'April', 'May']) tap(month);
    screen.getByText('May');
    expect(screen.queryByRole('button', { name: 'June' })).toBeNull();
  });

  it('lets the user select only the days that the props allow', () => {
    show({ past: false, weekDays: [1, 3] });
    expect(screen.queryByRole('button', { name: 'May' })).toBeNull();
    for (const [name, allowed] of [
      ['Jun 08', false],
      ['Jun 15', true],
      ['Jun 16', false],
      ['Jun 17', true],
    ] as const) {
      onSelect.mockClear();
      tap(name);
      expect(onSelect).toHaveBeenCalledTimes(allowed ? 1 : 0);
    }
    expect(onSelect).toHaveBeenLastCalledWith([key('2026-06-17')]);
  });

  it('selects one day at a time, keeps it in its own state, and follows changes of the prop', () => {
    const { rerender } = show();
    tap('Jun 03');
    tap('Jun 04');
    expect(chosen()).toEqual(['Jun 04']);
    rerender(<Calendar zone="utc" sync selectedTimestamps={[key('2026-06-20')]} />);
    expect(chosen()).toEqual(['Jun 20']);
  });

  it('toggles days when several can be selected', () => {
    show({ multipleSelect: true, selectedTimestamps: [key('2026-06-03'), key('2026-06-04')] });
    tap('Jun 03');
    tap('Jun 20');
    expect(onSelect).toHaveBeenLastCalledWith([key('2026-06-04'), key('2026-06-20')]);
  });

  it('shows several selected days, and reports only the tapped one', () => {
    const days = ['2026-06-03', '2026-06-04', '2026-06-05'].map(key);
    show({ type: 'inline', multipleValues: true, selectedTimestamps: days });
    fireEvent.press(screen.getByText('03'));
    expect(chosen()).toHaveLength(3);
    fireEvent.press(screen.getByText('09'));
    expect(onSelect).toHaveBeenLastCalledWith([key('2026-06-09')]);
  });

  it.each([
    ['pt-PT', 'dom'],
    ['pl', 'niedz.'],
  ])('shows weekday names that fit the inline calendar in %s', async (locale, sunday) => {
    await setLocale(locale);
    show({ type: 'inline' });
    expect(screen.getAllByText(sunday)).toHaveLength(4);
    await act(() => setLocale('en'));
    expect(screen.getAllByText('Sun')).toHaveLength(4);
  });

  it('moves on to the next day at midnight', () => {
    show({ past: false });
    expect(day('Jun 15')).toBeEnabled();
    act(() => jest.advanceTimersByTime(13 * 3_600_000));
    expect(day('Jun 15')).toBeDisabled();
  });

  it.each([
    ['2026-06-14', 'Yesterday'],
    ['2026-06-15', 'Today'],
    ['2026-06-16', 'Tomorrow'],
    ['2026-06-17', '6/17/2026'],
    ['2026-06-15T09:00', '6/15/2026'],
  ])('%s is named "%s"', (date, name) => {
    expect(renderHook(() => useRelativeDateFormat(utc(date), 'utc', true)).result.current).toBe(name);
  });
});
