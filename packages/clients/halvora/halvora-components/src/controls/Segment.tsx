import { useLatest } from 'hooks';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  type FlexAlignType,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import type { ButtonType } from '../buttons/buttonLook';
import { useReducedMotion } from '../device/useReducedMotion';
import type { IconSource } from '../icons/SvgIcon';
import { useRightToLeft } from '../styles/direction';
import { NATIVE_DRIVER } from '../styles/nativeDriver';
import { useColors, useTheme } from '../theme/AppThemeProvider';
import type { ButtonRole, ButtonSize } from '../theme/theme';
import { SegmentContent } from './SegmentContent';
import { SegmentItem } from './SegmentItem';

const SLIDE = { duration: 150, easing: Easing.bezier(0.19, 1, 0.22, 1), useNativeDriver: NATIVE_DRIVER };

export interface SegmentOption<Value extends string | number = string> {
  label: string;
  /** Must be unique within the segment. */
  value: Value;
  /** The colour of the highlighter while this option is selected. */
  color?: string;
  /** While this option is selected, uses the `inverted` colours of the segment's `role`, for example "primary". */
  inverted?: boolean;
  disabled?: boolean;
  iconLeft?: IconSource;
  iconRight?: IconSource;
  onPress?: (value: Value) => void;
  onLongPress?: (value: Value) => void;
  style?: StyleProp<ViewStyle>;
}

interface SegmentProps<Value extends string | number> {
  items: SegmentOption<Value>[];
  selected: Value;
  onChange?: (value: Value) => void;
  view?: 'button' | 'tab';
  type?: ButtonType;
  size?: ButtonSize;
  role?: ButtonRole;
  /**
   * "full" divides the width equally, and "compact" makes all options as wide as the widest. Despite the name of the
   * prop, a number is the minimum width of an option, in points.
   */
  itemsMaxWidth?: 'full' | 'compact' | number;
  /** Adds a horizontal margin to the track. */
  withSides?: boolean;
  align?: FlexAlignType;
  style?: StyleProp<ViewStyle>;
  wrapperStyle?: StyleProp<ViewStyle>;
  /** One page per option, shown below the options. Swiping to a page selects its option. */
  children?: ReactNode;
}

/** A segmented control: a row of options with a highlighter that slides to the selected one. */
export function Segment<Value extends string | number>({
  items,
  selected,
  onChange,
  view = 'button',
  type = 'filled',
  size = 'default',
  role = 'primary',
  itemsMaxWidth = 'full',
  withSides = false,
  align = 'center',
  style,
  wrapperStyle,
  children,
}: SegmentProps<Value>) {
  const colors = useColors();
  const { buttons } = useTheme();
  const rightToLeft = useRightToLeft();
  const reduced = useReducedMotion();
  const [track, setTrack] = useState({ width: 0, height: 0 });
  const [widths, setWidths] = useState<Record<number, number>>({});
  const offset = useRef(new Animated.Value(0)).current;

  const selectedIndex = items.findIndex(({ value }) => value === selected);
  const index = Math.max(selectedIndex, 0);
  const offsetIn = (width: number) => Math.floor((width - 4) / items.length) * index * (rightToLeft ? -1 : 1);

  const slideHighlighter = useLatest(() => {
    if (!track.width) return;
    if (reduced) offset.setValue(offsetIn(track.width));
    else Animated.timing(offset, { ...SLIDE, toValue: offsetIn(track.width) }).start();
  });
  useEffect(() => slideHighlighter.current(), [slideHighlighter, index, items.length]);

  // Browsers call `onLayout` late. Another option may be selected by then, so read the latest one.
  const placeHighlighter = useLatest((width: number) => offset.setValue(offsetIn(width)));
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (!layout.width) return;
    setTrack({ width: layout.width, height: layout.height });
    placeHighlighter.current(layout.width);
  };

  const isPlaced = track.width > 0 && selectedIndex >= 0;
  const isTab = view === 'tab';
  const isCompact = itemsMaxWidth === 'compact';
  const radius = type === 'round' ? 30 : buttons.sizes[size].radius;
  const measured = items.map((_, position) => widths[position] ?? 0);
  const widest = measured.includes(0) ? undefined : Math.max(...measured);

  const highlighter = (
    <Animated.View
      style={[
        isTab ? styles.line : [styles.highlighter, { height: track.height - 6, borderRadius: radius }],
        {
          width: typeof itemsMaxWidth === 'number' ? itemsMaxWidth : Math.floor((track.width - 8) / items.length),
          backgroundColor: isPlaced ? (items[index]?.color ?? buttons.roles[role].colors.default) : 'transparent',
          transform: [{ translateX: offset }],
        },
      ]}
    />
  );
  const trackLook = {
    borderRadius: radius,
    borderColor: colors.neutral.n_8.color,
    backgroundColor: colors.neutral.n_10.color,
  };

  return (
    <View style={[{ alignSelf: align }, itemsMaxWidth === 'full' && styles.full, wrapperStyle]}>
      <View
        onLayout={measure}
        style={[isTab ? styles.tabTrack : [styles.track, trackLook], withSides && styles.sides, style]}
      >
        {!isTab && highlighter}
        {items.map(({ color, inverted, ...item }, position) => (
          <SegmentItem
            key={item.value}
            {...item}
            selected={position === selectedIndex}
            active={position === selectedIndex && !isTab && isPlaced}
            inverted={position === selectedIndex && inverted}
            role={role}
            size={size}
            type={type}
            maxWidth={isCompact ? (widest ?? 'compact') : itemsMaxWidth}
            onChange={onChange}
            onLayout={({ nativeEvent }) => setWidths((all) => ({ ...all, [position]: nativeEvent.layout.width }))}
          />
        ))}
        {isTab && highlighter}
      </View>
      {!!children && (
        <SegmentContent index={index} onChange={(page) => onChange?.(items[page]!.value)}>
          {children}
        </SegmentContent>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  full: { width: '100%' },
  track: { flexDirection: 'row', justifyContent: 'space-between', marginVertical: 12, padding: 2, borderWidth: 1 },
  tabTrack: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginHorizontal: 20,
    marginBottom: 10,
    padding: 4,
  },
  sides: { marginHorizontal: 13 },
  highlighter: { position: 'absolute', top: 2, start: 2 },
  line: { position: 'absolute', bottom: 0, start: 4, height: 2 },
});
