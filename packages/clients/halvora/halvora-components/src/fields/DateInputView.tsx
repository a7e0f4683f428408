import type { DateTime } from 'luxon';
import { type ReactNode, useCallback, useState } from 'react';
import { View } from 'react-native';
import { DateFormat, useDateFormat } from '../dates/format';
import type { DateZone } from '../dates/syncDate';
import { type DateFieldType, type DateFieldValue, useCustomDatePickerFormat } from '../dates/useCustomDatePickerFormat';
import { useFormField } from '../forms/useFormField';
import { invalid, VALID } from '../forms/validation';
import type { SvgNames } from '../icons/table';
import type { InputSize } from '../theme/theme';
import { FieldFace } from './FieldFace';
import { FieldFrame } from './FieldFrame';
import type { FieldKind } from './useFieldLook';

export interface DateInputViewProps {
  onClick: () => void;
  /** Without one the field stands for the current moment. */
  value?: DateFieldValue;
  name?: string;
  kind?: FieldKind;
  iconLeft?: SvgNames;
  label?: string;
  description?: string;
  required?: boolean;
  size?: InputSize;
  sync?: boolean;
  zone?: DateZone;
  type?: DateFieldType;
  disabled?: boolean;
  placeholderText?: string;
  /** Shows the placeholder until the first press. */
  showPlaceholder?: boolean;
  min?: DateTime;
  max?: DateTime;
  /** Lies over the field. */
  children?: ReactNode;
}

/** The face of a date or time field. */
export function DateInputView({
  onClick,
  value,
  name,
  kind = 'default',
  iconLeft,
  label,
  description,
  required = false,
  size = 'default',
  sync,
  zone,
  type,
  disabled = false,
  placeholderText,
  showPlaceholder = false,
  min,
  max,
  children,
}: DateInputViewProps) {
  const format = useDateFormat();
  const { date, formatted } = useCustomDatePickerFormat(value, type, sync, zone);
  const [pressed, setPressed] = useState(false);
  const untouched = !pressed && showPlaceholder && !!placeholderText;

  const validate = useCallback(() => {
    const seconds = date.toUnixInteger();
    if (required && untouched) return invalid('required');
    if (min && seconds < min.toUnixInteger()) return invalid('min', { min: format(min, DateFormat.FULL) });
    if (max && seconds > max.toUnixInteger()) return invalid('max', { max: format(max, DateFormat.FULL) });
    return VALID;
  }, [date, required, untouched, min, max, format]);
  const { message, clearMessage } = useFormField(name, validate);

  const press = () => {
    onClick();
    clearMessage();
    setPressed(true);
  };
  return (
    <FieldFrame {...{ label, required, size, message, description }}>
      <View>
        <FieldFace
          {...{ size, kind, disabled, iconLeft, label }}
          value={untouched ? undefined : formatted}
          placeholder={placeholderText}
          onPress={press}
        />
        {children}
      </View>
    </FieldFrame>
  );
}
