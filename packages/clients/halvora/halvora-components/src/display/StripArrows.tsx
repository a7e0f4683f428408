import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

export interface StripArrowsProps {
  scroller: RefObject<ScrollView | null>;
}

/** Only browsers show arrows: a mouse can't swipe the row. */
export const StripArrows = (_: StripArrowsProps) => null;
