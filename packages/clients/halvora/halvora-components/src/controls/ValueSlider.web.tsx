import { useLatest } from 'hooks';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/AppThemeProvider';
import { useFocusRing } from './useFocusRing';
import type { ValueSliderProps } from './ValueSlider';

const THUMB = 28;

/** Draws a slider under an invisible range input, which handles mouse, touch and keyboard. */
export function ValueSlider({ min, max, step, value, onMove, onRelease, ...labels }: ValueSliderProps) {
  const { content } = useTheme().slider.colors;
  const { ring, focusEvents } = useFocusRing();
  const input = useRef<HTMLInputElement>(null);
  const release = useLatest(onRelease);
  // React's `onChange` fires on every move; the DOM event `change` fires only on release.
  useEffect(() => {
    const { current: slider } = input;
    const onRelease = () => release.current(slider!.valueAsNumber);
    slider!.addEventListener('change', onRelease);
    return () => slider!.removeEventListener('change', onRelease);
  }, [release]);

  // A touch moves the thumb immediately. If it turns out to scroll the page, restore the value from before.
  const before = useRef(value);

  const filled = (value - min) / (max - min || 1);
  return (
    <View style={styles.box}>
      <View style={[styles.track, { backgroundColor: content.default }]}>
        <View style={{ width: `${filled * 100}%`, height: '100%', backgroundColor: content.active }} />
      </View>
      <View style={styles.rail}>
        <View style={{ flex: filled }} />
        <View style={[styles.thumb, { backgroundColor: content.active }, ring]} />
        <View style={{ flex: 1 - filled }} />
      </View>
      <input
        {...labels}
        {...focusEvents}
        ref={input}
        type="range"
        min={min}
        max={max}
        step={step}
        value={value}
        onPointerDown={() => {
          before.current = value;
        }}
        onPointerCancel={() => onMove(before.current)}
        onChange={({ target }) => onMove(Number(target.value))}
        style={{ position: 'absolute', inset: 0, width: '100%', margin: 0, opacity: 0, cursor: 'pointer' }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, height: 40, justifyContent: 'center' },
  track: { height: 4, borderRadius: 2, overflow: 'hidden' },
  rail: { ...StyleSheet.absoluteFill, flexDirection: 'row', alignItems: 'center' },
  thumb: { width: THUMB, height: THUMB, borderRadius: THUMB / 2 },
});
