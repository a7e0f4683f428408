import NativeSlider from '@react-native-community/slider';
import { View } from 'react-native';
import { useTheme } from '../theme/AppThemeProvider';

export interface ValueSliderProps {
  min: number;
  max: number;
  step: number;
  value: number;
  'aria-label'?: string;
  /** Told while the thumb moves. */
  onMove: (value: number) => void;
  /** Told when the thumb is released. */
  onRelease: (value: number) => void;
}

/**
 * The system's slider, which turns itself round in right-to-left layouts. It knows no release but a finger's, so that a
 * screen reader would move the thumb and nothing else: that gets the frame to move instead.
 */
export function ValueSlider({ min, max, step, value, 'aria-label': label, onMove, onRelease }: ValueSliderProps) {
  const { content } = useTheme().slider.colors;
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      aria-label={label}
      aria-valuetext={String(value)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => {
        const next = nativeEvent.actionName === 'increment' ? Math.min(value + step, max) : Math.max(value - step, min);
        onMove(next);
        onRelease(next);
      }}
      style={{ flex: 1 }}
    >
      <NativeSlider
        importantForAccessibility="no"
        minimumValue={min}
        maximumValue={max}
        step={step}
        value={value}
        minimumTrackTintColor={content.active}
        maximumTrackTintColor={content.default}
        thumbTintColor={content.active}
        onValueChange={onMove}
        onSlidingComplete={onRelease}
        style={{ height: 40 }}
      />
    </View>
  );
}
