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
  value?: string;
  disabled?: boolean;
  placeholder?: string;
  /** An additional check. A missing required value is always reported. */
  validate?: () => ValidationResult;
  /** Rendered on top of the field, such as an invisible native picker. */
  children?: ReactNode;
}

const accept = () => VALID;

/** A button that looks like a text field. Its `onPress` opens a picker or popup in which the user chooses the value. */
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
