import { useCallback } from 'react';
import { useFormField } from '../forms/useFormField';
import { invalid, VALID } from '../forms/validation';
import type { SvgNames } from '../icons/table';
import type { InputSize } from '../theme/theme';
import { FieldFace } from './FieldFace';
import { FieldFrame } from './FieldFrame';
import type { FieldKind } from './useFieldLook';

interface InputButtonProps {
  name?: string;
  kind?: FieldKind;
  iconLeft?: SvgNames;
  label?: string;
  description?: string;
  required?: boolean;
  size?: InputSize;
  onPress: () => void;
  /** The text to show. */
  value?: string;
  disabled?: boolean;
  placeholder?: string;
}

/** Looks like a field, for a value that is chosen somewhere else. */
export function InputButton({
  name,
  kind = 'default',
  iconLeft,
  label,
  description,
  required = false,
  size = 'default',
  onPress,
  value,
  disabled = false,
  placeholder,
}: InputButtonProps) {
  const validate = useCallback(() => (required && !value ? invalid('required') : VALID), [required, value]);
  const { message, clearMessage } = useFormField(name, validate);
  const press = () => {
    onPress();
    clearMessage();
  };
  return (
    <FieldFrame {...{ label, required, size, message, description }}>
      <FieldFace {...{ kind, size, disabled, iconLeft, label, value, placeholder }} onPress={press} />
    </FieldFrame>
  );
}
