import type { ReactNode } from 'react';
import { ActivityIndicator, type FlexAlignType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { useRequiredField } from '../forms/useFormField';
import { useSyncedState } from '../hooks/useSyncedState';
import { SvgIcon } from '../icons/SvgIcon';
import { SvgNames } from '../icons/table';
import { useTheme } from '../theme/AppThemeProvider';
import type { Theme } from '../theme/theme';
import { FieldHelp, FieldLabel } from './FieldFrame';

const TOUCH_TARGET = 44;

interface CheckboxProps {
  name?: string;
  /** `undefined` means that the user has not chosen yet. A required checkbox is invalid only then, not when false. */
  value?: boolean;
  onChange?: (value: boolean) => void;
  onFieldChange?: (change: { name?: string; value: boolean }) => void;
  size?: keyof Theme['checkboxes']['sizes'];
  role?: keyof Theme['checkboxes']['states'];
  type?: 'default' | 'rounded';
  disabled?: boolean;
  /** Only displays the state. The caller puts it into a row that handles presses and tells screen readers the state. */
  unresponsive?: boolean;
  /** Leaves the box empty until it is ticked. By default, an unticked box shows its tick on grey. */
  lazyIcon?: boolean;
  loading?: boolean;
  iconColor?: string;
  /** Replaces the tick. */
  children?: ReactNode;
  label?: string;
  'aria-label'?: string;
  required?: boolean;
  description?: string;
  /** Puts the label and the box side by side. */
  inline?: boolean;
  /** Puts the label after the box. */
  reverse?: boolean;
  align?: FlexAlignType;
  style?: StyleProp<ViewStyle>;
}

export function Checkbox({
  name,
  value,
  onChange,
  onFieldChange,
  size = 'default',
  role = 'primary',
  type = 'default',
  disabled = false,
  unresponsive = false,
  lazyIcon = false,
  loading = false,
  iconColor,
  children,
  label,
  'aria-label': ariaLabel = label,
  required = false,
  description,
  inline = false,
  reverse = false,
  align = 'flex-start',
  style,
}: CheckboxProps) {
  const { sizes, states } = useTheme().checkboxes;
  const [ticked, setTicked] = useSyncedState(value);
  const { message, clearMessage } = useRequiredField(name, required && ticked === undefined);

  const toggle = () => {
    const next = !ticked;
    onChange?.(next);
    onFieldChange?.({ name, value: next });
    setTicked(next);
    clearMessage();
  };

  const { colors } = states[ticked ? role : 'neutral'];
  const { width, height, radius, icon } = sizes[size];
  const color = colors[disabled ? 'disabled' : 'default'];
  const tickColor = iconColor ?? colors.inverted;
  const tick = loading ? (
    <ActivityIndicator size="small" color={tickColor} style={{ transform: [{ scale: icon.height / 20 }] }} />
  ) : (
    (children ?? ((ticked || !lazyIcon) && <SvgIcon name={SvgNames.Check} height={icon.height} color={tickColor} />))
  );
  const box = [
    styles.box,
    { width, height, borderRadius: type === 'rounded' ? width * 2 : radius },
    { backgroundColor: color, borderColor: color },
    style,
  ];

  return (
    <View style={[styles.field, { alignSelf: align }]}>
      <View
        style={[inline ? styles.row : styles.column, reverse && (inline ? styles.rowReverse : styles.columnReverse)]}
      >
        <FieldLabel label={label} required={required} size={size} />
        {unresponsive ? (
          <View style={box}>{tick}</View>
        ) : (
          <Clickable
            role="checkbox"
            aria-checked={!!ticked}
            aria-label={ariaLabel}
            disabled={disabled}
            activeOpacity={1}
            hitSlop={(TOUCH_TARGET - height) / 2}
            onPress={toggle}
            style={box}
          >
            {tick}
          </Clickable>
        )}
      </View>
      <FieldHelp message={message} description={description} size={size} />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { maxWidth: '100%', gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  rowReverse: { flexDirection: 'row-reverse', justifyContent: 'flex-end' },
  column: { flexDirection: 'column', gap: 10 },
  columnReverse: { flexDirection: 'column-reverse' },
  box: { borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
});
