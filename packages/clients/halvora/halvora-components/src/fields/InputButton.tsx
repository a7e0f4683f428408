import { type ReactNode, useCallback } from 'react';
import { View } from 'react-native';
import { useFormField } from '../forms/useFormField';
import { invalid, VALID, type ValidationResult } from '../forms/validation';
import type { SvgNames } from '../icons/table';
import type { InputSize } from '../theme/theme';
import { FieldFace } from './FieldFace';
import { FieldFrame } from './FieldFrame';
import type { FieldKind } from './useFieldLook';

export interface InputButtonProps {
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
  /** What else can be wrong, beside a required value that is missing. */
  validate?: () => ValidationResult;
  /** Lies over the field. */
  children?: ReactNode;
}

const accept = () => VALID;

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
  validate = accept,
  children,
}: InputButtonProps) {
  const check = useCallback(() => (required && !value ? invalid('required') : validate()), [required, value, validate]);
  const { message, clearMessage } = useFormField(name, check);
  const press = () => {
    onPress();
    clearMessage();
  };
  return (
    <FieldFrame {...{ label, required, size, message, description }}>
      <View>
        <FieldFace {...{ kind, size, disabled, iconLeft, label, value, placeholder }} onPress={press} />
        {children}
      </View>
    </FieldFrame>
  );
}
