import { useContext, useEffect, useRef } from 'react';
import { Button, type ButtonProps } from '../buttons/Button';
import { useToasts } from '../toasts/ToastProvider';
import { ToastTypes } from '../toasts/toastTypes';
import { FormContext } from './Form';

const DEFAULT_WARNING = 'Validation error, please check your data';

interface FormSubmitButtonProps extends Omit<ButtonProps, 'onPress'> {
  onSubmit: () => void;
  /** The text of the toast that is shown if a field is invalid. */
  validationMessage?: string;
}

/** Validates the surrounding form, and calls `onSubmit` if all of its fields are valid. */
export function FormSubmitButton({ onSubmit, validationMessage, ...buttonProps }: FormSubmitButtonProps) {
  const { validate, quiet, submission } = useContext(FormContext);
  const { disabled, loading } = buttonProps;
  const { showToast, hideToast } = useToasts();
  const warning = useRef('');

  const submit = () => {
    hideToast(warning.current); // the previous warning is outdated now
    if (validate()) onSubmit();
    else if (!quiet)
      warning.current = showToast({
        type: ToastTypes.warning,
        position: 'top',
        message: validationMessage || DEFAULT_WARNING,
      });
  };
  useEffect(() => {
    submission.current = disabled || loading ? undefined : submit;
    return () => {
      submission.current = undefined;
    };
  });
  return <Button {...buttonProps} onPress={submit} />;
}
