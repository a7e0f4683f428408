import { getLocales } from 'expo-localization';
import { invalid, VALID, type ValidationResult } from '../forms/validation';

/** The kinds of text field; each value is also the keyboard that the field asks for. */
export const InputTypes = Object.freeze({
  Text: 'default',
  Number: 'number-pad',
  Decimal: 'decimal-pad',
  Password: 'visible-password',
  Email: 'email-address',
  Tel: 'phone-pad',
  Url: 'url',
});
export type InputTypes = (typeof InputTypes)[keyof typeof InputTypes];
export type NumberInputTypes = typeof InputTypes.Number | typeof InputTypes.Decimal;

export const isNumeric = (type?: InputTypes): type is NumberInputTypes =>
  type === InputTypes.Number || type === InputTypes.Decimal;

/** Whether the phone's region or the app's language writes 17,5 for seventeen and a half. */
export const hasDecimalComma = (locale: string) =>
  getLocales()[0]?.decimalSeparator === ',' || new Intl.NumberFormat(locale).format(0.5).includes(',');

/** Arabic and Persian keyboards have digits and a decimal mark of their own. */
const toLatinNumber = (text: string) =>
  text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16)).replace('٫', '.');

/** What of a typed text a field of this kind keeps. */
export function filterText(text: string, type: InputTypes | undefined, decimalComma: boolean): string {
  if (type === InputTypes.Email) return text.replace(/\s/g, ''); // keyboards put one after a word that they suggest
  if (!isNumeric(type)) return text;
  const latin = toLatinNumber(text);
  const number =
    type === InputTypes.Number
      ? latin.replace(/[^0-9]/g, '')
      : (decimalComma ? latin.replace(',', '.') : latin).replace(/[^0-9.]/g, '');
  return number.replace(/^0+(?=[0-9])/, '');
}

/** The value that a text stands for: a number for the number kinds, or nothing when it reads as none. */
export function readText(text: string, type?: InputTypes): string | number | undefined {
  if (!isNumeric(type)) return text;
  const number = type === InputTypes.Number ? Number.parseInt(text, 10) : Number.parseFloat(text);
  return Number.isNaN(number) ? undefined : number;
}

export interface InputLimits {
  required: boolean;
  min: number;
  max?: number;
  minLength?: number;
  maxLength: number;
  /** What the text must not match, as a regular expression. */
  pattern?: string;
  patternMessage?: string;
}

/** A limit with one decimal, rounded to the allowed side: one converted to pounds or feet has many. */
const toReadable = (limit: number, round: (value: number) => number) => round(Number((limit * 10).toFixed(6))) / 10;

export function checkText(text: string, type: InputTypes | undefined, limits: InputLimits): ValidationResult {
  const { required, min, max, minLength, maxLength, pattern, patternMessage = '' } = limits;
  const content = text.trim();

  if (isNumeric(type)) {
    const number = Number.parseFloat(content);
    if (Number.isNaN(number)) return required ? invalid('required') : VALID;
    if (number < min) return invalid('min', { min: toReadable(min, Math.ceil) });
    return max !== undefined && number > max ? invalid('max', { max: toReadable(max, Math.floor) }) : VALID;
  }

  if (required && !content) return invalid('required');
  if (required && minLength && content.length < minLength) return invalid('minLength', { minLength });
  if (content.length > maxLength) return invalid('maxLength', { maxLength });
  return pattern && new RegExp(pattern).test(content) ? invalid('pattern', { message: patternMessage }) : VALID;
}
