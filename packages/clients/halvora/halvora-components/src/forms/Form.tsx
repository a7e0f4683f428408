import { useTranslate } from 'halvora-localization';
import { createContext, type ReactNode, useMemo, useState } from 'react';
import {
  DEFAULT_MESSAGES,
  describeFailure,
  type FormatMessage,
  type ValidationMessages,
  type ValidationResult,
} from './validation';

/** What a form knows of one of its fields. */
export interface FormField {
  /** No two fields of a form share it. */
  name: string;
  validate: () => ValidationResult;
  /** Shows a message at the field; the empty text clears it. */
  setValidationError: (message: string) => void;
}

interface FormContextValue {
  readonly inputs: readonly FormField[];
  register: (field: FormField) => void;
  unregister: (field: FormField) => void;
  /** Asks the fields in the order of their latest registration; the first that fails shows why. */
  validate: () => boolean;
  quiet: boolean;
  /** What the form's button does. */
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
  /** Replaces the default texts as a whole. */
  validationMessages?: ValidationMessages;
  prepareValidationMessage?: FormatMessage;
  /** Shows failures at the fields alone, without a toast. */
  quiet?: boolean;
}

/** Collects the fields inside it, wherever they stand, and checks them together. */
export function Form({
  children,
  validationMessages = DEFAULT_MESSAGES,
  prepareValidationMessage,
  quiet = false,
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
      submission: registry.submission,
      validate() {
        for (const field of registry.read()) {
          const result = field.validate();
          if (!result.valid) {
            field.setValidationError(describeFailure(result, validationMessages, format));
            return false;
          }
        }
        return true;
      },
    }),
    [registry, quiet, validationMessages, format],
  );
  return <FormContext value={value}>{children}</FormContext>;
}

// Kept outside of React's state: fields register after every edit, and nothing has to be rendered for that.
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
