import { Picker } from '@react-native-picker/picker';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { Platform, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { useRequiredField } from '../forms/useFormField';
import { type IconSource, SvgIcon } from '../icons/SvgIcon';
import { SvgNames } from '../icons/table';
import { makeWebStyles } from '../styles/useStyles';
import { useColorScheme, useColors, useTheme } from '../theme/AppThemeProvider';
import type { InputSize } from '../theme/theme';
import { FieldFace } from './FieldFace';
import { FieldFrame } from './FieldFrame';
import { PickerSheet } from './PickerSheet';
import type { FieldKind } from './useFieldLook';

type OptionValue = string | number;

export interface DropdownOption {
  label?: string;
  /** Shown when there is no label. */
  name?: string;
  /** Undefined only for the placeholder, which `Dropdown` adds itself. */
  value?: OptionValue;
}

interface DropdownProps {
  values: DropdownOption[];
  /** The initial value. If it is missing or not among the options, the list starts with a placeholder. */
  selected?: OptionValue;
  /**
   * Receives the value of the chosen option, or undefined for the placeholder. If the option's value is a numeric
   * string such as "12", it arrives as a number.
   */
  onChange?: (value?: OptionValue) => void;
  onFieldChange?: (change: { name?: string; value?: OptionValue }) => void;
  name?: string;
  label?: string;
  'aria-label'?: string;
  required?: boolean;
  description?: string;
  disabled?: boolean;
  iconLeft?: IconSource;
  iconColor?: string;
  /** The maximum number of lines for the chosen option, by default one. */
  numberOfLines?: number;
  type?: FieldKind;
  size?: InputSize;
  cancelText?: string;
  confirmText?: string;
  wrapperStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  pickerStyle?: StyleProp<TextStyle>;
}

const toNumber = (value?: OptionValue) =>
  typeof value === 'string' && /^-?\d+\.?\d*$/.test(value) ? Number(value) : value;

export function Dropdown({
  values,
  selected,
  onChange,
  onFieldChange,
  name,
  label,
  'aria-label': ariaLabel = label,
  required = false,
  description,
  disabled = false,
  iconLeft,
  iconColor,
  numberOfLines,
  type = 'default',
  size = 'default',
  cancelText,
  confirmText,
  wrapperStyle,
  style,
  pickerStyle,
}: DropdownProps) {
  const { t } = useTranslate();
  const { base, neutral } = useColors();
  const { colorScheme } = useColorScheme();
  const caretColor = useTheme().inputs.colors.font[disabled ? 'disabled' : 'default'];
  const [picked, setPicked] = useState(selected);
  const [sheet, setSheet] = useState<{ before?: OptionValue }>();
  const [focused, setFocused] = useState(false);

  const chosen = picked === undefined ? undefined : values.find(({ value }) => value === picked);
  const { message, clearMessage } = useRequiredField(name, required && !chosen);

  const placeholder = t('SELECT_VALUE');
  const options: DropdownOption[] = selected === undefined || !chosen ? [{ label: placeholder }, ...values] : values;
  const textOf = (option?: DropdownOption) => option?.label ?? option?.name;

  const apply = (value?: OptionValue) => {
    onChange?.(toNumber(value));
    onFieldChange?.({ name, value: toNumber(value) });
    clearMessage();
  };

  const isWheel = Platform.OS === 'ios';
  // Identify the options by index, because browsers return every value as a string.
  const picker = (
    <Picker
      accessibilityLabel={ariaLabel ?? placeholder}
      enabled={!disabled}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      selectedValue={chosen ? options.indexOf(chosen) : 0}
      onValueChange={(_, index) => {
        const value = options[index]?.value;
        setPicked(value);
        if (!isWheel) apply(value);
      }}
      style={isWheel ? pickerStyle : [styles.overlay, makeWebStyles({ colorScheme }), pickerStyle]}
    >
      {options.map((option, index) => (
        <Picker.Item
          key={index}
          label={textOf(option)}
          value={index}
          color={neutral.n_3.color}
          style={{ backgroundColor: base.b_2.color }}
        />
      ))}
    </Picker>
  );

  return (
    <FieldFrame {...{ label, required, size, message, description }} style={wrapperStyle}>
      <FieldFace
        {...{ size, kind: type, disabled, active: focused, iconLeft, iconColor, label: ariaLabel, style }}
        value={textOf(chosen)}
        placeholder={placeholder}
        numberOfLines={numberOfLines}
        onPress={isWheel ? () => setSheet({ before: picked }) : undefined}
      >
        <SvgIcon name={SvgNames.CaretDown} height={10} color={caretColor} />
        {!isWheel && picker}
      </FieldFace>
      {isWheel && (
        <PickerSheet
          visible={!!sheet}
          cancelText={cancelText}
          confirmText={confirmText}
          onCancel={() => {
            setPicked(sheet?.before);
            setSheet(undefined);
          }}
          onConfirm={() => {
            if (picked !== undefined) apply(picked);
            setSheet(undefined);
          }}
        >
          {picker}
        </PickerSheet>
      )}
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  // The picker lies invisibly on top of the field, so that a press opens its list. On Android, its opacity is 0.01,
  // because TalkBack would skip it at 0.
  overlay: {
    ...StyleSheet.absoluteFill,
    width: '100%',
    height: '100%',
    opacity: 0.01,
    ...makeWebStyles({ opacity: 0, cursor: 'pointer' }),
  },
});
