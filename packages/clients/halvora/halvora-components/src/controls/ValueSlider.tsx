import NativeSlider from '@react-native-community/slider';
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

/** The system's slider, which turns itself round in right-to-left layouts. */
export function ValueSlider({ min, max, step, value, 'aria-label': label, onMove, onRelease }: ValueSliderProps) {
  const { content } = useTheme().slider.colors;
  return (
    <NativeSlider
      accessibilityLabel={label} // it knows no other name for it
      minimumValue={min}
      maximumValue={max}
      step={step}
      value={value}
      minimumTrackTintColor={content.active}
      maximumTrackTintColor={content.default}
      thumbTintColor={content.active}
      onValueChange={onMove}
      onSlidingComplete={onRelease}
      style={{ flex: 1, height: 40 }}
    />
  );
}
