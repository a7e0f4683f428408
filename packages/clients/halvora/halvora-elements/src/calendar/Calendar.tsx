import {
  Button,
  Clickable,
  DateFormat,
  DateInterval,
  Divider,
  Shadow,
  type StyleFactoryInput,
  SvgNames,
  Typography,
  useColors,
  useDate,
  useDateFormat,
  useRightToLeft,
  useStyles,
} from 'halvora-components';
import { useLang, useTranslate } from 'halvora-localization';
import { DateTime } from 'luxon';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getDaysOfWeek } from './week';

/** Something happened on a day. */
export interface CalendarMark {
  /** The start of the day, in UTC, in seconds. */
  readonly timestamp: number;
  /** How much of the day's goal was reached. */
  readonly percents: number;
}

interface CalendarProps {
  selected: number;
  marks: readonly CalendarMark[];
  onSelect: (timestamp: number) => void;
  /** The first and the last month that can be turned to. */
  minMonthDate: DateTime;
  maxMonthDate: DateTime;
}

const toDay = (timestamp: number) => DateTime.fromSeconds(timestamp, { zone: 'utc' });
const toTimestamp = (date: DateTime) => Math.floor(date.toSeconds());

/** The days of a month in weeks, with gaps before its first and after its last. */
export function getWeeks(month: DateTime): readonly (readonly (DateTime | null)[])[] {
  const first = month.startOf('month');
  const days = Array.from({ length: first.daysInMonth ?? 0 }, (_, day) => first.plus({ days: day }));
  const cells = [...Array<null>(first.weekday - 1).fill(null), ...days];
  const weeks = Array.from({ length: Math.ceil(cells.length / 7) }, (_, week) => cells.slice(week * 7, week * 7 + 7));
  return weeks.map((week) => [...week, ...Array<null>(7 - week.length).fill(null)]);
}

/** A month to choose a day from. Past days have the colour of how well the goal was met. */
export function Calendar({ selected, marks, onSelect, minMonthDate, maxMonthDate }: CalendarProps) {
  const { t } = useTranslate();
  const { locale } = useLang();
  const styles = useStyles(createStyles);
  const format = useDateFormat();
  const rightToLeft = useRightToLeft();
  const today = toTimestamp(useDate(DateInterval.hour, 'utc', true).startOf('day'));
  const [month, setMonth] = useState(() => toDay(selected).startOf('month'));
  const weeks = useMemo(() => getWeeks(month), [month]);
  const weekDays = useMemo(() => getDaysOfWeek(locale), [locale]);
  const percentsByDay = useMemo(() => new Map(marks.map((mark) => [mark.timestamp, mark.percents])), [marks]);

  const turn = (months: 1 | -1) => {
    const isThere = months > 0 ? month < maxMonthDate.startOf('month') : month > minMonthDate.startOf('month');
    const isLeft = months > 0 === rightToLeft;
    return (
      <View style={styles.turn}>
        {isThere && (
          <Button
            type="border_less"
            role="neutral"
            ghost
            inverted
            aria-label={t(months > 0 ? 'NEXT' : 'BACK')}
            iconLeft={isLeft ? SvgNames.CaretLeft : SvgNames.CaretRight}
            iconSize={18}
            onPress={() => setMonth(month.plus({ months }))}
          />
        )}
      </View>
    );
  };

  return (
    <View style={styles.calendar}>
      <View style={styles.month}>
        {turn(-1)}
        <Typography size="large" fontWeight="medium" role="secondary" transform="capitalize">
          {format(month, DateFormat.MONTH_LONG)}
        </Typography>
        {turn(1)}
      </View>
      <Shadow style={styles.grid}>
        <View style={styles.week}>
          {weekDays.map((name) => (
            <View key={name} style={styles.title}>
              <Typography
                size={name.length > 2 ? 14 : 16}
                fontWeight="medium"
                role="tertiary"
                align="center"
                numberOfLines={1}
              >
                {name}
              </Typography>
            </View>
          ))}
        </View>
        <Divider type="horizontal" />
        {weeks.map((week, index) => (
          <View key={index} style={styles.week}>
            {week.map((day, column) => {
              const timestamp = day && toTimestamp(day);
              return timestamp ? (
                <CalendarDay
                  key={timestamp}
                  day={day.day}
                  isSelected={timestamp === selected}
                  time={Math.sign(timestamp - today)}
                  percents={percentsByDay.get(timestamp)}
                  onPress={() => onSelect(timestamp)}
                />
              ) : (
                <View key={`gap ${column}`} style={styles.day} />
              );
            })}
          </View>
        ))}
      </Shadow>
    </View>
  );
}

interface CalendarDayProps {
  day: number;
  isSelected: boolean;
  /** Below zero in the past, zero today. */
  time: number;
  /** Missing on a day without a mark. */
  percents?: number;
  onPress: () => void;
}

function CalendarDay({ day, isSelected, time, percents, onPress }: CalendarDayProps) {
  const styles = useStyles(createStyles);
  const { actions, states, neutral, primary } = useColors();
  const getColors = () => {
    const { active, default: main, inverted } = actions.primary;
    if (isSelected) return { border: active.color, text: main.color };
    if (time === 0) return { border: active.color, fill: active.color, text: inverted.color };
    const reached = Math.trunc(percents ?? 0);
    if (time > 0 || reached <= 0) return { text: neutral.n_3.color };
    const { color } = reached >= 80 && reached <= 120 ? states.success : states.warning;
    return { border: color, fill: color, text: inverted.color };
  };
  const { border = 'transparent', fill = 'transparent', text } = getColors();
  return (
    <Clickable selected={isSelected} onPress={onPress} style={styles.cell}>
      <View style={[styles.day, { borderColor: border, backgroundColor: fill }]}>
        <Typography fontWeight="bold" role="secondary" color={text}>
          {String(day).padStart(2, '0')}
        </Typography>
      </View>
      <View style={[styles.dot, percents !== undefined && { backgroundColor: primary.default.color }]} />
    </Clickable>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    calendar: { gap: 12 },
    month: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      borderRadius: 10,
      backgroundColor: colors.neutral.n_10.color,
    },
    turn: { width: 42, height: 42, alignItems: 'center', justifyContent: 'center' },
    grid: { padding: 12, gap: 10, borderRadius: 15, backgroundColor: colors.base.b_2.color },
    week: { flexDirection: 'row', justifyContent: 'space-between' },
    title: { width: 32 },
    cell: { alignItems: 'center', gap: 5 },
    day: {
      width: 32,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 2,
      borderColor: 'transparent',
      borderRadius: 10,
    },
    dot: { width: 5, height: 5, borderRadius: 3 },
  });
