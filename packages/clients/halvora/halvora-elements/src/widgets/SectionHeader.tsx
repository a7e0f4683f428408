import { type FontWeight, Typography } from 'halvora-components';
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface SectionHeaderProps {
  title: string;
  type?: 'medium' | 'large';
  weight?: FontWeight;
  /** Shown at the end of the row. */
  additional?: ReactNode;
  align?: 'left' | 'center' | 'right';
  style?: StyleProp<ViewStyle>;
}

export const SectionHeader = memo(function SectionHeader({
  title,
  type = 'medium',
  weight = 'bold',
  additional,
  align = 'left',
  style,
}: SectionHeaderProps) {
  return (
    <View style={[styles.row, style]}>
      <View style={styles.title}>
        <Typography
          variant={type === 'medium' ? 'h5' : 'h4'}
          fontWeight={weight}
          role="secondary"
          align={additional ? 'left' : align}
        >
          {title}
        </Typography>
      </View>
      {additional}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 20 },
  title: { flex: 1 },
});
