import {
  Clickable,
  type ColorPalette,
  DateFormat,
  Typography,
  useColors,
  useDateFormat,
  useTheme,
} from 'halvora-components';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DayState, getDayState, type MonthDay } from './month';

export const INLINE_CALENDAR_DAY_WIDTH = 44;

interface CalendarDayProps {
  type: 'square' | 'inline';
  day: MonthDay;
  /** Only for the type "inline". */
  weekDay?: string;
  /** The timestamp of the current day. */
  today: number;
  selected: boolean;
  onSelect: (timestamp: number) => void;
}

/** The colour of a past day shows how well its goal was met. */
export const CalendarDay = memo(function CalendarDay({
  type,
  day,
  weekDay,
  today,
  selected,
  onSelect,
}: CalendarDayProps) {
  const colors = useColors();
  const format = useDateFormat();
  const { date, timestamp, percents, dot, subdot, disabled } = day;
  const inline = type === 'inline';
  const chosen = useTheme().links.roles.primary.colors.default;
  const [border, fill, text] = getLook(colors, chosen, getDayState(day, selected, today), inline);
  const shown = String(date.day).padStart(2, '0');
  const marks = subdot ? 2 : Number(!!dot);
  const markColor = colors[subdot ? 'tertiary' : 'primary'].default.color;
  const result = percents === undefined ? '' : `, ${Math.trunc(percents)}%`;

  return (
    <Clickable
      // Screen readers read out the weekday and date that an inline day shows, so it needs no label.
      aria-label={inline ? undefined : format(date, DateFormat.DAY_2_DIGIT_MONTH_SHORT) + result}
      selected={selected}
      disabled={disabled}
      activeOpacity={0.9}
      hitSlop={inline ? undefined : 6}
      onPress={() => onSelect(timestamp)}
      style={styles.cell}
    >
      <View style={[styles.day, inline && styles.inline, { borderColor: border, backgroundColor: fill }]}>
        <Typography
          size={inline ? 'large' : 'default'}
          lineHeight={inline ? 30 : undefined}
          fontWeight={inline ? 'heavy' : 'bold'}
          color={text}
        >
          {shown}
        </Typography>
        {inline && (
          <Typography size="small" color={text} numberOfLines={1}>
            {weekDay}
          </Typography>
        )}
      </View>
      <View style={[styles.marks, marks > 1 && styles.apart]}>
        {marks > 0 && <View style={[styles.mark, { backgroundColor: markColor }]} />}
        {marks > 1 && <View style={[styles.mark, { backgroundColor: markColor }]} />}
      </View>
    </Clickable>
  );
});

type Look = readonly [border: string, fill: string, text: string];

function getLook({ actions, neutral, states }: ColorPalette, chosen: string, state: DayState, inline: boolean): Look {
  const { active, inverted } = actions.primary;
  const background = inline ? neutral.n_10.color : 'transparent';
  switch (state) {
    case 'disabled':
      return [actions.neutral.disabled.color, actions.neutral.disabled.color, neutral.n_5.color];
    case 'selected':
      return [active.color, 'transparent', chosen];
    case 'today':
      return [active.color, active.color, inverted.color];
    case 'idle':
      return [background, background, neutral.n_3.color];
    default:
      return [states[state].color, states[state].color, states[state].ink.color];
  }
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center', gap: 5 },
  day: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderRadius: 10 },
  inline: { width: INLINE_CALENDAR_DAY_WIDTH, height: 60, justifyContent: 'space-between' },
  marks: { width: 15, height: 5, flexDirection: 'row', justifyContent: 'center' },
  apart: { justifyContent: 'space-between' },
  mark: { width: 5, height: 5, borderRadius: 3 },
});
