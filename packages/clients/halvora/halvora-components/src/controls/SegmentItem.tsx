import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { Button } from '../buttons/Button';
import type { ButtonType } from '../buttons/buttonLook';
import { ShadowElevation } from '../styles/Shadow';
import { makeWebStyles } from '../styles/useStyles';
import { capitalize } from '../text/capitalize';
import type { ButtonRole, ButtonSize } from '../theme/theme';
import type { SegmentOption } from './Segment';

interface SegmentItemProps<Value extends string | number> extends Omit<SegmentOption<Value>, 'color'> {
  selected: boolean;
  /** Draws the label in the colours of `role`. */
  active: boolean;
  role: ButtonRole;
  size: ButtonSize;
  type: ButtonType;
  maxWidth: 'full' | 'compact' | number;
  onChange?: (value: Value) => void;
  onLayout: (event: LayoutChangeEvent) => void;
}

/** One option of a segment: its label, on whatever slides beneath it. */
export function SegmentItem<Value extends string | number>({
  label,
  value,
  selected,
  active,
  inverted = false,
  disabled = false,
  role,
  size,
  type,
  iconLeft,
  iconRight,
  maxWidth,
  onPress,
  onLongPress,
  onChange,
  onLayout,
  style,
}: SegmentItemProps<Value>) {
  return (
    <View onLayout={onLayout} style={[styles.item, maxWidth === 'full' && styles.share]}>
      <Button
        full={maxWidth !== 'compact'}
        selected={selected}
        role={active ? role : 'neutral'}
        inverted={active && inverted}
        disabled={disabled}
        size={size}
        type={type}
        iconLeft={iconLeft}
        iconRight={iconRight}
        shadowElevation={ShadowElevation.NO_ELEVATION}
        onPress={() => {
          onPress?.(value);
          onChange?.(value);
        }}
        onLongPress={() => {
          onLongPress?.(value);
          onChange?.(value);
        }}
        style={[
          styles.button,
          maxWidth === 'full' && styles.tight,
          typeof maxWidth === 'number' && { minWidth: maxWidth },
          style,
        ]}
      >
        {capitalize(label)}
      </Button>
    </View>
  );
}

const styles = StyleSheet.create({
  // A browser can scroll what is hidden, and moves the label with it. The space is for the fingers.
  item: { overflow: 'hidden', ...makeWebStyles({ overflow: 'clip' }), paddingVertical: 6, marginVertical: -6 },
  share: { flex: 1 },
  button: { backgroundColor: 'transparent', borderWidth: 0 },
  // The track gives the width, and a long label needs all of it.
  tight: { paddingHorizontal: 2 },
});
