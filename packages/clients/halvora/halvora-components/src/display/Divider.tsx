import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useColors } from '../theme/AppThemeProvider';

const POWERS = { hard: 'n_8', medium: 'n_7', easy: 'n_6' } as const;
const SHAPES = { horizontal: { width: '100%', height: 1 }, vertical: { width: 1, alignSelf: 'stretch' } } as const;

interface DividerProps {
  type: keyof typeof SHAPES;
  power?: keyof typeof POWERS;
  style?: StyleProp<ViewStyle>;
}

export function Divider({ type, power = 'hard', style }: DividerProps) {
  const backgroundColor = useColors().neutral[POWERS[power]].color;
  return <View style={[SHAPES[type], { backgroundColor }, style]} />;
}

interface SplitDividerProps extends Pick<DividerProps, 'power' | 'style'> {
  children: ReactNode;
}

/** A horizontal line with its children in the middle. */
export const SplitDivider = ({ power, style, children }: SplitDividerProps) => (
  <View style={[styles.row, style]}>
    <Divider type="horizontal" power={power} style={styles.half} />
    {children}
    <Divider type="horizontal" power={power} style={styles.half} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  half: { flex: 1 },
});
