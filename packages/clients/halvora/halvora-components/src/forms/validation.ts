import { type EnumOf, enumOf } from 'core';
import type { TextKey } from 'halvora-localization';

export const FormValidationTypes = enumOf(
  'unrecognized',
  'required',
  'min',
  'max',
  'minLength',
  'maxLength',
  'pattern',
);
export type FormValidationTypes = EnumOf<typeof FormValidationTypes>;

export interface ValidationResult {
  valid: boolean;
  errorType?: FormValidationTypes;
  /**
   * The violated limit, such as `{ min: 3 }`. For a pattern, `message` replaces the default error message. It is a
   * translation key or a text.
   */
  params?: Record<string, string | number>;
}

/** The translation keys of the error messages. `unrecognized` is used for errors that have no message of their own. */
export type ValidationMessages = Partial<Record<FormValidationTypes, string>> & { unrecognized: string };

export const DEFAULT_MESSAGES: Record<FormValidationTypes, TextKey> = {
  unrecognized: 'INPUT_VALIDATION',
  required: 'INPUT_VALIDATION_REQUIRED',
  min: 'INPUT_NUMBER_VALIDATION_MIN_$',
  max: 'INPUT_NUMBER_VALIDATION_MAX_$',
  minLength: 'INPUT_TEXT_VALIDATION_MIN_LENGTH_$',
  maxLength: 'INPUT_TEXT_VALIDATION_MAX_LENGTH_$',
  pattern: 'INPUT_VALIDATION_PATTERN',
};

export type FormatMessage = (key: string, params?: Record<string, string | number>) => string;

export function describeFailure(
  { errorType = 'unrecognized', params }: ValidationResult,
  messages: ValidationMessages,
  format: FormatMessage,
): string {
  const key = messages[errorType] ?? messages.unrecognized;
  if (errorType === 'pattern') return format(String(params?.message || key));
  return params && Object.keys(params).length ? format(key, params) : format(key);
}

export const VALID: ValidationResult = { valid: true };

export const invalid = (errorType: FormValidationTypes, params?: ValidationResult['params']): ValidationResult => ({
  valid: false,
  errorType,
  params,
});
