import { useTranslate } from 'halvora-localization';
import { createContext, type ReactNode, useMemo, useState } from 'react';
import {
  DEFAULT_MESSAGES,
  describeFailure,
  type FormatMessage,
  type ValidationMessages,
  type ValidationResult,
} from './validation';

export interface FormField {
  /** Must be unique within the form. */
  name: string;
  validate: () => ValidationResult;
  /** Shows an error message at the field. An empty string clears it. */
  setValidationError: (message: string) => void;
  /** Called when the field is invalid, so that the user sees it and can correct it. */
  focus?: () => void;
}

interface FormContextValue {
  readonly inputs: readonly FormField[];
  register: (field: FormField) => void;
  unregister: (field: FormField) => void;
  /**
   * Validates the fields until one is invalid, and shows its error. Returns whether all are valid. An edited field is
   * registered again, and then validated last. So the error isn't always at the topmost invalid field.
   */
  validate: () => boolean;
  quiet: boolean;
  /** The action of the form's submit button, for fields that submit with the return key. */
  readonly submission: { current?: () => void };
}

export const FormContext = createContext<FormContextValue>({
  inputs: [],
  register: () => undefined,
  unregister: () => undefined,
  validate: () => true,
  quiet: false,
  submission: {},
});

interface FormProps {
  children?: ReactNode;
  /** Replaces all default messages: the two sets are not merged. */
  validationMessages?: ValidationMessages;
  prepareValidationMessage?: FormatMessage;
  /** Shows errors only at the fields, without a toast. */
  quiet?: boolean;
  /** Receives the action of the submit button, for keys that are pressed outside the fields. */
  submission?: FormContextValue['submission'];
}

/** Groups the fields inside it, at any depth. `FormSubmitButton` validates them all. */
export function Form({
  children,
  validationMessages = DEFAULT_MESSAGES,
  prepareValidationMessage,
  quiet = false,
  submission,
}: FormProps) {
  const { t } = useTranslate();
  const format = prepareValidationMessage ?? (t as FormatMessage);
  const [registry] = useState(createRegistry);

  const value = useMemo<FormContextValue>(
    () => ({
      get inputs() {
        return registry.read();
      },
      register: registry.register,
      unregister: registry.unregister,
      quiet,
      submission: submission ?? registry.submission,
      validate() {
        for (const field of registry.read()) {
          const result = field.validate();
          if (!result.valid) {
            field.setValidationError(describeFailure(result, validationMessages, format));
            field.focus?.();
            return false;
          }
        }
        return true;
      },
    }),
    [registry, quiet, submission, validationMessages, format],
  );
  return <FormContext value={value}>{children}</FormContext>;
}

// Not React state, because fields register again after every edit, and that must not cause a render.
function createRegistry() {
  let fields: readonly FormField[] = [];
  const submission: FormContextValue['submission'] = {};
  return {
    submission,
    read: () => fields,
    register: (field: FormField) => {
      fields = [...fields, field];
    },
    unregister: ({ name }: FormField) => {
      const index = fields.findIndex((field) => field.name === name);
      fields = fields.filter((_, position) => position !== index);
    },
  };
}
