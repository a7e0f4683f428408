import { type RefObject, useRef } from 'react';
import { ScrollView, type ScrollViewProps, View } from 'react-native';
import { useSpaceBesideColumn } from '../styles/dimensions';
import { StripArrows } from './StripArrows';

interface StripProps
  extends Pick<
    ScrollViewProps,
    'children' | 'role' | 'contentContainerStyle' | 'onLayout' | 'tabIndex' | 'keyboardShouldPersistTaps'
  > {
  ref?: RefObject<ScrollView | null>;
  gap?: number;
  /** The space before the first item and after the last one. */
  inset?: number;
  /** The parent's horizontal padding. The row extends across it, to the parent's edges. */
  outset?: number;
  /** On pages that are wider than the content column, extends the row to the edges of the page. */
  toPageEdge?: boolean;
}

/** A horizontal row of items that scrolls by swiping or, with a mouse, by arrows. */
export function Strip({
  ref,
  gap = 12,
  inset = 0,
  outset = 0,
  toPageEdge = false,
  contentContainerStyle,
  ...props
}: StripProps) {
  const own = useRef<ScrollView>(null);
  const scroller = ref ?? own;
  const space = useSpaceBesideColumn();
  const beside = toPageEdge ? space : 0;
  return (
    <View style={{ marginHorizontal: -(beside + outset) }}>
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[{ gap, paddingHorizontal: beside + inset }, contentContainerStyle]}
        {...props}
      />
      <StripArrows scroller={scroller} />
    </View>
  );
}
