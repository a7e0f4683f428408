import {
  DateFormat,
  Divider,
  Shadow,
  SIDE_PADDING,
  Strip,
  type StyleFactoryInput,
  Typography,
  useDateFormat,
  useScroll,
  useStyles,
} from 'halvora-components';
import { useLang } from 'halvora-localization';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CalendarDay, INLINE_CALENDAR_DAY_WIDTH } from './CalendarDay';
import { getWeeks, type MonthDay } from './month';
import { getDaysOfWeek } from './week';

interface CalendarViewProps {
  /** All days of one month. */
  days: readonly MonthDay[];
  today: number;
  selected: readonly number[];
  onSelect: (timestamp: number) => void;
}

/** A month as a grid with one row per week. */
export function SquareCalendar({ days, today, selected, onSelect }: CalendarViewProps) {
  const { locale } = useLang();
  const styles = useStyles(createStyles);
  const weekDays = useMemo(() => getDaysOfWeek(locale), [locale]);
  return (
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
      {getWeeks(days).map((week, index) => (
        <View key={index} style={styles.week}>
          {week.map((day, column) =>
            day ? (
              <CalendarDay
                key={day.timestamp}
                type="square"
                day={day}
                today={today}
                selected={selected.includes(day.timestamp)}
                onSelect={onSelect}
              />
            ) : (
              <View key={`gap ${column}`} style={styles.title} />
            ),
          )}
        </View>
      ))}
    </Shadow>
  );
}

const DAY_GAP = 16;
const LONGEST_NAME = 6;

/** Returns the abbreviated weekday of each day. If any is too long, uses the shorter ones of `getDaysOfWeek`. */
function useWeekDays(days: readonly MonthDay[]) {
  const { locale } = useLang();
  const format = useDateFormat();
  return useMemo(() => {
    const names = days.map(({ date }) => format(date, DateFormat.WEEKDAY_SHORT));
    if (names.every(({ length }) => length <= LONGEST_NAME)) return names;
    const shorter = getDaysOfWeek(locale);
    return days.map(({ date }) => shorter[date.weekday - 1]);
  }, [days, format, locale]);
}

/** A month as a row that scrolls to the first selected day, or else to today. */
export function InlineCalendar({
  days,
  today,
  selected,
  onSelect,
  scrollToSelected,
}: CalendarViewProps & { scrollToSelected: boolean }) {
  const chosen = days.findIndex(({ timestamp }) => selected.includes(timestamp));
  const target = chosen < 0 ? days.findIndex(({ timestamp }) => timestamp === today) : chosen;
  const x = Math.max(0, target * (INLINE_CALENDAR_DAY_WIDTH + DAY_GAP) - DAY_GAP / 2);
  const weekDays = useWeekDays(days);
  const { setScrollRef } = useScroll(scrollToSelected ? x : undefined, undefined, true);
  return (
    <Strip ref={setScrollRef} gap={DAY_GAP} inset={SIDE_PADDING} outset={SIDE_PADDING}>
      {days.map((day, index) => (
        <CalendarDay
          key={day.timestamp}
          type="inline"
          day={day}
          weekDay={weekDays[index]}
          today={today}
          selected={selected.includes(day.timestamp)}
          onSelect={onSelect}
        />
      ))}
    </Strip>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    grid: { padding: 12, gap: 10, borderRadius: 15, backgroundColor: colors.base.b_2.color },
    week: { flexDirection: 'row', justifyContent: 'space-between' },
    title: { width: 32 },
  });
