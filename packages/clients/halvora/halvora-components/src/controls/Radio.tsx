import { type FlexAlignType, StyleSheet, View } from 'react-native';
import type { FontWeight } from '../text/fonts';
import { type TextVariant, Typography } from '../text/Typography';
import { useTheme } from '../theme/AppThemeProvider';

interface RadioProps {
  selected?: boolean;
  disabled?: boolean;
  align?: FlexAlignType;
  text?: string;
  variant?: TextVariant;
  size?: 'default' | 'small' | 'large';
  fontWeight?: FontWeight;
  colors?: { borderColor: string; dotColor: string };
}

/** A radio mark with an optional label. The row around it handles the presses. */
export function Radio({
  selected = false,
  disabled = false,
  align = 'center',
  text,
  variant = 'p',
  size = 'small',
  fontWeight = 'heavy',
  colors,
}: RadioProps) {
  const states = useTheme().radios.states.colors;
  const plain = states[selected ? 'active' : 'default'];
  const { borderColor, dotColor } = disabled
    ? { borderColor: states.disabled, dotColor: states.disabled }
    : (colors ?? { borderColor: plain, dotColor: plain });
  return (
    <View style={[styles.row, { alignSelf: align }]}>
      <View style={[styles.ring, { borderColor }]}>
        {selected && <View style={[styles.dot, { backgroundColor: dotColor }]} />}
      </View>
      {!!text && (
        <Typography variant={variant} size={size} fontWeight={fontWeight} role="secondary">
          {text}
        </Typography>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  ring: { width: 16, height: 16, borderRadius: 8, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
