import { StyleSheet, View } from 'react-native';
import { makeWebStyles } from '../styles/useStyles';
import type { SwitchProps } from './Switch';
import { useFocusRing } from './useFocusRing';

/** Draws a switch like the native one under an invisible checkbox, which handles mouse, keyboard and screen readers. */
export function Switch({ value, onValueChange, disabled, thumbColor, trackColor, ...labels }: SwitchProps) {
  const { ring, focusEvents } = useFocusRing();
  return (
    <View style={[styles.track, { backgroundColor: trackColor }, disabled && styles.disabled, ring]}>
      <View style={[styles.thumb, { backgroundColor: thumbColor }, value && styles.on]} />
      <input
        {...labels}
        {...focusEvents}
        type="checkbox"
        role="switch"
        aria-checked={value}
        checked={value}
        disabled={disabled}
        onChange={({ target }) => onValueChange(target.checked)}
        style={{
          position: 'absolute',
          inset: 0,
          width: '100%',
          height: '100%',
          margin: 0,
          opacity: 0,
          cursor: 'pointer',
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { width: 50, height: 30, borderRadius: 15 },
  disabled: { opacity: 0.5 },
  thumb: {
    position: 'absolute',
    top: 2,
    start: 2,
    width: 26,
    height: 26,
    borderRadius: 13,
    boxShadow: '0px 1px 3px rgba(0, 0, 0, 0.3)',
    ...makeWebStyles({ transitionProperty: 'inset', transitionDuration: '150ms' }),
  },
  on: { start: 22 },
});
