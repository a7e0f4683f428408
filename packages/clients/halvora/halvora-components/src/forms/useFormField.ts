import { type RefObject, useCallback, useContext, useEffect, useId, useState } from 'react';
import { FormContext } from './Form';
import { invalid, VALID, type ValidationResult } from './validation';

/**
 * Registers the caller as a field of the surrounding form, and returns the form's error message for it. Memoize
 * `validate`: whenever it changes, the field registers again, which moves it to the end of the order of validation. The
 * form focuses `input` if it is invalid.
 */
export function useFormField(
  name: string | undefined,
  validate: () => ValidationResult,
  input?: RefObject<{ focus: () => void } | null>,
) {
  const { register, unregister } = useContext(FormContext);
  const [message, setMessage] = useState('');
  const ownName = useId();
  const fieldName = name ?? ownName;

  useEffect(() => {
    const focus = () => input?.current?.focus();
    const field = { name: fieldName, validate, setValidationError: setMessage, focus };
    register(field);
    return () => unregister(field);
  }, [fieldName, validate, input, register, unregister]);

  return { message, clearMessage: () => setMessage('') };
}

/** Like `useFormField`, for a field that is only invalid while it has no value. */
export function useRequiredField(name: string | undefined, isMissing: boolean) {
  const validate = useCallback(() => (isMissing ? invalid('required') : VALID), [isMissing]);
  return useFormField(name, validate);
}
