import {
  Button,
  DateFormat,
  DateInterval,
  type DateZone,
  type StyleFactoryInput,
  type SvgNames,
  Typography,
  useArrows,
  useDate,
  useDateFormat,
  useStyles,
  useSyncedState,
} from 'halvora-components';
import { useLatest } from 'hooks';
import { DateTime } from 'luxon';
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type CalendarDayRecord, type DayLimits, getMonthDays, toMonthNumber, toTimestamp } from './month';
import { InlineCalendar, SquareCalendar } from './views';

export interface CalendarProps extends Partial<DayLimits> {
  type?: 'square' | 'inline';
  /** The start of each selected day in the calendar's time zone, in seconds. */
  selectedTimestamps?: readonly number[];
  zone?: DateZone;
  /** Takes the user's local date as today, even if `zone` is "utc". */
  sync?: boolean;
  days?: readonly CalendarDayRecord[];
  /** Shows buttons that change the month. */
  withControls?: boolean;
  onSelect?: (timestamps: readonly number[]) => void;
  /** A tap toggles a day instead of replacing the selection. */
  multipleSelect?: boolean;
  /**
   * Marks all `selectedTimestamps`, not only the first, even if a tap selects a single day. To start a diet, for
   * example, the user selects its first day, and the calendar marks all its days.
   */
  multipleValues?: boolean;
  minMonthDate?: DateTime;
  maxMonthDate?: DateTime;
  /** Only for the type "inline". */
  scrollToSelected?: boolean;
}

const NO_DAYS: readonly number[] = [];

export function Calendar({
  type = 'square',
  selectedTimestamps = NO_DAYS,
  zone = 'local',
  sync = false,
  days,
  withControls = false,
  onSelect,
  multipleSelect = false,
  multipleValues = false,
  future = true,
  past = true,
  weekDays,
  minMonthDate,
  maxMonthDate,
  scrollToSelected = true,
}: CalendarProps) {
  const now = useDate(DateInterval.hour, zone, sync);
  const [chosen, choose] = useSyncedState(selectedTimestamps, selectedTimestamps.join());
  const [month, setMonth] = useState(() => (chosen[0] === undefined ? now : DateTime.fromSeconds(chosen[0], { zone })));
  const monthDays = useMemo(
    () => getMonthDays(month, now, { future, past, weekDays }, days),
    [month, now, future, past, weekDays, days],
  );

  const latest = useLatest((day: number) => {
    const others = chosen.filter((other) => other !== day);
    const next = multipleSelect ? (others.length < chosen.length ? others : [...chosen, day]) : [day];
    // With `multipleValues`, the other days follow from the first one, so keep them if the user taps that one again.
    if (multipleSelect || day !== chosen[0]) choose(next);
    onSelect?.(next);
  });
  const select = useCallback((day: number) => latest.current(day), [latest]);

  const [shown, current] = [toMonthNumber(month), toMonthNumber(now)];
  const view = {
    days: monthDays,
    today: toTimestamp(now),
    selected: multipleSelect || multipleValues ? chosen : chosen.slice(0, 1),
    onSelect: select,
  };
  return (
    <View style={{ gap: 12 }}>
      {withControls && (
        <MonthRow
          month={month}
          onTurn={setMonth}
          hasPrevious={(past || shown > current) && (!minMonthDate || shown > toMonthNumber(minMonthDate))}
          hasNext={(future || shown < current) && (!maxMonthDate || shown < toMonthNumber(maxMonthDate))}
        />
      )}
      {type === 'square' && <SquareCalendar {...view} />}
      {type === 'inline' && <InlineCalendar {...view} scrollToSelected={scrollToSelected} />}
    </View>
  );
}

interface MonthRowProps {
  month: DateTime;
  onTurn: (month: DateTime) => void;
  hasPrevious: boolean;
  hasNext: boolean;
}

function MonthRow({ month, onTurn, hasPrevious, hasNext }: MonthRowProps) {
  const styles = useStyles(createStyles);
  const format = useDateFormat();
  const { caret, caretBack } = useArrows();

  const turn = (months: number, icon: SvgNames) => (
    <Button
      type="border_less"
      role="neutral"
      ghost
      inverted
      aria-label={format(month.plus({ months }), DateFormat.MONTH_LONG)}
      iconLeft={icon}
      iconSize={18}
      onPress={() => onTurn(month.plus({ months }))}
    />
  );
  return (
    <View style={styles.month}>
      <View style={styles.turn}>{hasPrevious && turn(-1, caretBack)}</View>
      <Typography size="large" fontWeight="medium" role="secondary" transform="capitalize">
        {format(month, DateFormat.MONTH_LONG)}
      </Typography>
      <View style={styles.turn}>{hasNext && turn(1, caret)}</View>
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    month: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      borderRadius: 10,
      backgroundColor: colors.neutral.n_10.color,
    },
    turn: { width: 42, height: 42, alignItems: 'center', justifyContent: 'center' },
  });
