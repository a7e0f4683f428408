import NativeSlider from '@react-native-community/slider';
import { View } from 'react-native';
import { useTheme } from '../theme/AppThemeProvider';

export interface ValueSliderProps {
  min: number;
  max: number;
  step: number;
  value: number;
  'aria-label'?: string;
  onMove: (value: number) => void;
  onRelease: (value: number) => void;
}

/**
 * The native slider, which mirrors itself in right-to-left layouts. It doesn't call `onSlidingComplete` when a screen
 * reader changes the value. So screen readers use the view around it, which calls `onRelease` itself.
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
