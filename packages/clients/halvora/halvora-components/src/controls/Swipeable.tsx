import { useLatest } from 'hooks';
import { Children, type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { useColors } from '../theme/AppThemeProvider';
import { type SwipeableHandle, usePager } from './usePager';

interface SwipeableProps {
  /** The pages. */
  children: ReactNode;
  /** The page shown at first; another one is moved to. */
  index?: number;
  /** Told when a page has come to rest. */
  onIndexChanged?: (index: number) => void;
  setRef?: (handle: SwipeableHandle) => void;
  /** Whether the pages can be turned by hand. */
  scrollEnabled?: boolean;
  showsDots?: boolean;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
  dotsContainerStyle?: StyleProp<ViewStyle>;
  /** Of one page; without it a page fills the carousel. */
  width?: number;
  /** "auto" follows the page shown, as `autoHeight` does. */
  height?: number | 'auto';
  autoHeight?: boolean;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A row of pages, of which one is shown. */
export function Swipeable({
  children,
  index = 0,
  onIndexChanged,
  setRef,
  scrollEnabled = true,
  showsDots = false,
  dotStyle,
  activeDotStyle,
  dotsContainerStyle,
  width,
  height,
  autoHeight = false,
  style,
  containerStyle,
}: SwipeableProps) {
  const colors = useColors();
  const pages = Children.toArray(children);
  const [ownWidth, setOwnWidth] = useState(0);
  const pageWidth = width ?? ownWidth;
  const { page, handle, shift, panHandlers } = usePager({
    count: pages.length,
    index,
    width: pageWidth,
    canDrag: scrollEnabled && pageWidth > 0,
    onRest: onIndexChanged,
  });
  const receiver = useLatest(setRef);
  useEffect(() => receiver.current?.(handle), [receiver, handle]);

  const [heights, setHeights] = useState<Record<number, number>>({});
  const follows = autoHeight || height === 'auto';
  // Until a page has been measured, the carousel keeps the height of the one before: what lies below doesn't jump.
  const [lastHeight, setLastHeight] = useState<number>();
  if (heights[page] && heights[page] !== lastHeight) setLastHeight(heights[page]);

  const frame = useRef<View>(null);
  useEffect(() => {
    if (!isWeb || !scrollEnabled) return;
    const node = frame.current as unknown as Element;
    node.addEventListener('selectstart', keepUnmarked);
    return () => node.removeEventListener('selectstart', keepUnmarked);
  }, [scrollEnabled]);

  // A page is made when its neighbour is first shown, and stays.
  const [made, setMade] = useState(page + 2);
  if (page + 2 > made) setMade(page + 2);

  return (
    <View style={style}>
      <View
        ref={frame}
        {...panHandlers}
        onLayout={({ nativeEvent }) => setOwnWidth(nativeEvent.layout.width)}
        style={[styles.window, { width: width ?? '100%', height: follows ? lastHeight : (height as number) }]}
      >
        <Animated.View
          style={[styles.row, follows && styles.tops, containerStyle, { transform: [{ translateX: shift }] }]}
        >
          {pages.slice(0, made).map((child, position) => (
            <View
              key={position}
              ref={isWeb ? (node) => setInert(node, position !== page) : undefined}
              aria-hidden={position !== page}
              onLayout={({ nativeEvent }) => setHeights((all) => ({ ...all, [position]: nativeEvent.layout.height }))}
              style={[{ width: pageWidth || '100%' }, !pageWidth && position !== page && styles.unplaced]}
            >
              {child}
            </View>
          ))}
        </Animated.View>
      </View>
      {showsDots && (
        <View style={[styles.dots, dotsContainerStyle]}>
          {pages.map((_, position) => (
            <Clickable
              key={position}
              aria-label={`${position + 1} / ${pages.length}`}
              selected={position === page}
              disabled={!scrollEnabled}
              hitSlop={10}
              onPress={() => handle.scrollToIndex({ index: position })}
              style={[
                styles.dot,
                {
                  backgroundColor: position === page ? colors.actions.primary.default.color : colors.neutral.n_7.color,
                },
                dotStyle,
                position === page && [styles.activeDot, activeDotStyle],
              ]}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const isWeb = Platform.OS === 'web';

// In a browser the keyboard would reach what lies on the pages beside the one shown.
const setInert = (node: View | null, inert: boolean) => {
  (node as Element | null)?.toggleAttribute('inert', inert);
};

/** A mouse would select text instead of turning the page, in Safari even text around the pages. */
const keepUnmarked = (event: Event) => {
  if (!(event.target instanceof HTMLInputElement)) event.preventDefault();
};

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  row: { flexDirection: 'row', flexGrow: 1 },
  tops: { alignItems: 'flex-start', flexGrow: 0 },
  unplaced: { display: 'none' },
  dots: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 8, paddingVertical: 10 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  activeDot: { width: 20 },
});
