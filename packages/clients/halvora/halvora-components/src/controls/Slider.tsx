import { StyleSheet, View } from 'react-native';
import { useSyncedState } from '../hooks/useSyncedState';
import { Typography } from '../text/Typography';
import { useTheme } from '../theme/AppThemeProvider';
import { ValueSlider } from './ValueSlider';

interface SliderProps {
  min?: number;
  max: number;
  step?: number;
  value?: number;
  /** Called when the thumb is released, not while it moves. */
  onChange?: (value: number) => void;
  withValue?: boolean;
  'aria-label'?: string;
}

export function Slider({
  min = 0,
  max,
  step = 1,
  value,
  onChange,
  withValue = false,
  'aria-label': ariaLabel,
}: SliderProps) {
  const { text, colors } = useTheme().slider;
  const [shown, setShown] = useSyncedState(value || min);
  return (
    <View style={styles.row}>
      <ValueSlider
        aria-label={ariaLabel}
        min={min}
        max={max}
        step={step}
        value={shown}
        onMove={setShown}
        onRelease={(released) => onChange?.(released)}
      />
      {withValue && (
        <View style={styles.value}>
          <Typography
            variant="span"
            align="right"
            size={text.size}
            lineHeight={text.height}
            fontWeight={text.weight}
            color={colors.text.default}
          >
            {shown}
          </Typography>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center' },
  value: { width: 35 },
});
