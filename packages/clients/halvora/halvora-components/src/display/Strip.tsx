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
  /** Before the first item and behind the last one. */
  inset?: number;
  /** The space at the parent's sides, over which the row runs. */
  outset?: number;
  /** Where the page is wider than its column, the row leads on to the page's edges. */
  toPageEdge?: boolean;
}

/** Items side by side, that are moved through by hand or, with a mouse, by arrows. */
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
