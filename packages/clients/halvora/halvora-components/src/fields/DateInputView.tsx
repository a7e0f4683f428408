import type { DateTime } from 'luxon';
import { useCallback } from 'react';
import { DateFormat, useDateFormat } from '../dates/format';
import type { DateZone } from '../dates/syncDate';
import { type DateFieldType, type DateFieldValue, useCustomDatePickerFormat } from '../dates/useCustomDatePickerFormat';
import { invalid, VALID } from '../forms/validation';
import { InputButton, type InputButtonProps } from './InputButton';

export interface DateInputViewProps extends Omit<InputButtonProps, 'onPress' | 'value' | 'placeholder' | 'validate'> {
  onClick: () => void;
  /** Defaults to the current time. */
  value?: DateFieldValue;
  sync?: boolean;
  zone?: DateZone;
  type?: DateFieldType;
  placeholderText?: string;
  /** Shows `placeholderText` until the user has chosen a date. */
  showPlaceholder?: boolean;
  min?: DateTime;
  max?: DateTime;
}

/** The visible part of a date or time field. `onClick` opens the picker. */
export function DateInputView({
  onClick,
  value,
  sync,
  zone,
  type,
  placeholderText,
  showPlaceholder = false,
  min,
  max,
  ...field
}: DateInputViewProps) {
  const format = useDateFormat();
  const { date, formatted } = useCustomDatePickerFormat(value, type, sync, zone);
  const untouched = !value && showPlaceholder && !!placeholderText;

  const validate = useCallback(() => {
    const seconds = date.toUnixInteger();
    if (min && seconds < min.toUnixInteger()) return invalid('min', { min: format(min, DateFormat.FULL) });
    if (max && seconds > max.toUnixInteger()) return invalid('max', { max: format(max, DateFormat.FULL) });
    return VALID;
  }, [date, min, max, format]);

  return (
    <InputButton
      {...field}
      value={untouched ? undefined : formatted}
      placeholder={placeholderText}
      validate={validate}
      onPress={onClick}
    />
  );
}
