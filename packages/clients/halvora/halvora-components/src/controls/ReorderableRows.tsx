import { type ReactElement, useRef } from 'react';
import type { FlatList, StyleProp, ViewStyle } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import ReorderableList, { useIsActive, useReorderableDrag } from 'react-native-reorderable-list';
import { shadowStyles } from '../styles/Shadow';

const DECORATORS = {
  scale: { transform: [{ scale: 1.03 }] },
  opacity: { opacity: 0.6 },
  shadow: shadowStyles('#000000', [8, 4, 0.16, 14]),
};
const AT_REST = { transform: [{ scale: 1 }], opacity: 1, transitionProperty: 'all', transitionDuration: 150 } as const;

/**
 * The list scrolls while a row is dragged near its top or bottom, within this fraction of the list's height. With the
 * default of 0.1, a row dragged onto the first visible one would not reveal the rows above it.
 */
const AUTOSCROLL_THRESHOLD = 0.2;

type RenderRow = (index: number, drag: () => void, isActive: boolean) => ReactElement;

export interface ReorderableRowsProps {
  rowKeys: string[];
  renderRow: RenderRow;
  onReorder: (from: number, to: number) => void;
  decorator: keyof typeof DECORATORS;
  disabled: boolean;
  scrollEnabled: boolean;
  startOffset: number;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

export default function ReorderableRows({
  rowKeys,
  renderRow,
  onReorder,
  decorator,
  disabled,
  scrollEnabled,
  startOffset,
  contentContainerStyle,
}: ReorderableRowsProps) {
  const list = useRef<FlatList>(null);
  return (
    <GestureHandlerRootView style={{ flexShrink: 1 }}>
      <ReorderableList
        ref={list}
        onLayout={() => list.current?.scrollToOffset({ offset: startOffset, animated: false })}
        data={rowKeys}
        keyExtractor={(key) => key}
        renderItem={({ index }) => <Row index={index} render={renderRow} decorator={decorator} />}
        onReorder={({ from, to }) => onReorder(from, to)}
        dragEnabled={!disabled}
        shouldUpdateActiveItem
        autoscrollThreshold={AUTOSCROLL_THRESHOLD}
        cellAnimations={{ opacity: 1, transform: [] }}
        scrollEnabled={scrollEnabled}
        initialNumToRender={rowKeys.length}
        contentContainerStyle={contentContainerStyle}
        style={!scrollEnabled && { overflow: 'visible' }}
      />
    </GestureHandlerRootView>
  );
}

interface RowProps {
  index: number;
  render: RenderRow;
  decorator: keyof typeof DECORATORS;
}

function Row({ index, render, decorator }: RowProps) {
  const drag = useReorderableDrag();
  const isActive = useIsActive();
  return (
    <Animated.View style={[AT_REST, isActive && DECORATORS[decorator]]}>{render(index, drag, isActive)}</Animated.View>
  );
}
