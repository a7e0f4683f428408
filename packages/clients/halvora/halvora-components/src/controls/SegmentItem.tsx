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
  /**
   * Whether the highlighter is behind the label, which then has the colours of `role`. Always false in tabs, where the
   * highlighter is a line below the label.
   */
  active: boolean;
  role: ButtonRole;
  size: ButtonSize;
  type: ButtonType;
  maxWidth: 'full' | 'compact' | number;
  onChange?: (value: Value) => void;
  onLayout: (event: LayoutChangeEvent) => void;
}

/** One option of a segmented control. It is transparent, because the highlighter slides behind it. */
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
  // Browsers can scroll an element with `overflow: hidden`, which would move the label; `clip` prevents that. The
  // padding makes room for the touch area of the button, which would be cut off otherwise.
  item: { overflow: 'hidden', ...makeWebStyles({ overflow: 'clip' }), paddingVertical: 6, marginVertical: -6 },
  share: { flex: 1 },
  button: { backgroundColor: 'transparent', borderWidth: 0 },
  // Less than usual, because options of equal width can't grow with their labels.
  tight: { paddingHorizontal: 2 },
});
