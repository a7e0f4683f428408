import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Swipeable } from './Swipeable';

interface SegmentContentProps {
  children: ReactNode;
  index: number;
  onChange: (index: number) => void;
}

/** The pages below a segmented control, one per option. */
export const SegmentContent = ({ children, index, onChange }: SegmentContentProps) => (
  <Swipeable index={index} onIndexChanged={onChange} height="auto" style={styles.pages}>
    {children}
  </Swipeable>
);

const styles = StyleSheet.create({ pages: { width: '100%', alignSelf: 'center', marginTop: 10, marginBottom: 16 } });
