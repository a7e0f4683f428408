import { useLatest } from 'hooks';
import { Children, type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { makeWebStyles } from '../styles/useStyles';
import { useColors } from '../theme/AppThemeProvider';
import { type SwipeableHandle, usePager } from './usePager';

interface SwipeableProps {
  children: ReactNode;
  /** The index of the initial page. When it changes, the carousel slides to the new page. */
  index?: number;
  /** Called with the index of a page once it has slid into place. */
  onIndexChanged?: (index: number) => void;
  setRef?: (handle: SwipeableHandle) => void;
  /** Lets the user turn the pages, by swiping or with the dots. */
  scrollEnabled?: boolean;
  showsDots?: boolean;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
  dotsContainerStyle?: StyleProp<ViewStyle>;
  /** The width of a page in points. By default, a page fills the carousel. */
  width?: number;
  /** "auto" means the height of the current page. Setting `autoHeight` has the same effect. */
  height?: number | 'auto';
  autoHeight?: boolean;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A carousel that shows one page at a time. */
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
  const isAutoHeight = autoHeight || height === 'auto';
  // Keep the height of the previous page until the new one has been measured, so that the content below doesn't jump.
  const [lastHeight, setLastHeight] = useState<number>();
  if (heights[page] && heights[page] !== lastHeight) setLastHeight(heights[page]);

  const frame = useRef<View>(null);
  useEffect(() => {
    if (!isWeb || !scrollEnabled) return;
    const node = frame.current as unknown as Element;
    node.addEventListener('selectstart', preventSelection);
    return () => node.removeEventListener('selectstart', preventSelection);
  }, [scrollEnabled]);

  // Mount each page when the one before it is first shown, and keep it mounted.
  const [mountedCount, setMountedCount] = useState(page + 2);
  if (page + 2 > mountedCount) setMountedCount(page + 2);

  return (
    <View style={style}>
      <View
        ref={frame}
        {...panHandlers}
        onLayout={({ nativeEvent }) => setOwnWidth(nativeEvent.layout.width)}
        style={[
          styles.window,
          scrollEnabled && styles.draggable,
          { width: width ?? '100%', height: isAutoHeight ? lastHeight : height },
        ]}
      >
        <Animated.View
          style={[
            styles.row,
            isAutoHeight && styles.topAligned,
            containerStyle,
            { transform: [{ translateX: shift }] },
          ]}
        >
          {pages.slice(0, mountedCount).map((child, position) => (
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

// Makes the pages beside the current one inert in browsers, so that they can't take keyboard focus.
const setInert = (node: View | null, inert: boolean) => {
  (node as Element | null)?.toggleAttribute('inert', inert);
};

/**
 * Stops browsers from selecting text when the user drags a page with the mouse, because a selection would keep the page
 * from turning. Safari would even select text outside the carousel.
 */
const preventSelection = (event: Event) => {
  if (!(event.target instanceof HTMLInputElement)) event.preventDefault();
};

const styles = StyleSheet.create({
  window: { overflow: 'hidden' },
  // Otherwise Chrome takes a horizontal drag for scrolling, and reports its movement late or not at all.
  draggable: makeWebStyles({ touchAction: 'pan-y pinch-zoom' }),
  row: { flexDirection: 'row', flexGrow: 1 },
  topAligned: { alignItems: 'flex-start', flexGrow: 0 },
  unplaced: { display: 'none' },
  dots: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 8, paddingVertical: 10 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  activeDot: { width: 20 },
});
