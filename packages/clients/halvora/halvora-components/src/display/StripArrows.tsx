import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

export interface StripArrowsProps {
  scroller: RefObject<ScrollView | null>;
}

/** For a mouse, which cannot drag a row; a finger needs none. */
export const StripArrows = (_: StripArrowsProps) => null;
