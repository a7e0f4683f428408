import { useCallback, useContext, useEffect, useId, useState } from 'react';
import { FormContext } from './Form';
import { invalid, VALID, type ValidationResult } from './validation';

/**
 * Makes the caller a field of the form around it, and gives the form's message on it.
 * Pass a `validate` that changes with all that it reads: the field then registers anew and is asked last.
 */
export function useFormField(name: string | undefined, validate: () => ValidationResult) {
  const { register, unregister } = useContext(FormContext);
  const [message, setMessage] = useState('');
  const ownName = useId();
  const fieldName = name ?? ownName;

  useEffect(() => {
    const field = { name: fieldName, validate, setValidationError: setMessage };
    register(field);
    return () => unregister(field);
  }, [fieldName, validate, register, unregister]);

  return { message, clearMessage: () => setMessage('') };
}

/** The same for a field with which nothing can be wrong but that it has no value. */
export function useRequiredField(name: string | undefined, isMissing: boolean) {
  const validate = useCallback(() => (isMissing ? invalid('required') : VALID), [isMissing]);
  return useFormField(name, validate);
}
