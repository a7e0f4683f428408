import { useContext, useEffect, useRef } from 'react';
import { Button, type ButtonProps } from '../buttons/Button';
import { useToasts } from '../toasts/ToastProvider';
import { ToastTypes } from '../toasts/toastTypes';
import { FormContext } from './Form';

const DEFAULT_WARNING = 'Validation error, please check your data';

interface FormSubmitButtonProps extends Omit<ButtonProps, 'onPress'> {
  onSubmit: () => void;
  /** Shown when a field fails. */
  validationMessage?: string;
}

/** Submits the form around it once all of its fields are valid. */
export function FormSubmitButton({ onSubmit, validationMessage, ...buttonProps }: FormSubmitButtonProps) {
  const { validate, quiet, submission } = useContext(FormContext);
  const { disabled, loading } = buttonProps;
  const { showToast, hideToast } = useToasts();
  const warning = useRef('');

  const submit = () => {
    hideToast(warning.current); // it was about what stood in the fields before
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
