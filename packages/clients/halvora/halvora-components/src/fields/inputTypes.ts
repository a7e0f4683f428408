import { getLocales } from 'expo-localization';
import { invalid, VALID, type ValidationResult } from '../forms/validation';

/** The types of text field. The values are React Native's keyboard types. */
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

/**
 * Whether the phone's region or the app's language uses a decimal comma, as in 17,5, or the Arabic decimal separator.
 * Users type a comma if their keyboard doesn't have the latter.
 */
export const hasDecimalComma = (locale: string) =>
  /[,٫]/.test(`${getLocales()[0]?.decimalSeparator} ${new Intl.NumberFormat(locale).format(0.5)}`);

/** Converts the digits and the decimal separators of Arabic, Persian, Hindi, Thai and Japanese keyboards. */
const toLatinNumber = (text: string) =>
  text
    .replace(/[٠-٩۰-۹๐-๙０-９]/g, (digit) => String(digit.charCodeAt(0) % 16))
    .replace(/[०-९]/g, (digit) => String('०१२३४५६७८९'.indexOf(digit)))
    .replace(/[٫．。]/g, '.')
    .replace('،', ',');

/** Removes the separators of thousands if the number has both kinds: 1.234,5 and 1,234.5 become 1234.5. */
const joinThousands = (text: string) =>
  text.replace(/\b[1-9]\d{0,2}([.,])\d{3}(\1\d{3})*(?!\1)[.,]/, (number) => `${number.replace(/[.,]/g, '')}.`);

/** Removes all decimal points but the first. Otherwise a field could show 1..5, but have the value 1. */
const keepOnePoint = (text: string) =>
  text.replace(/\./g, (point, index: number) => (index === text.indexOf('.') ? point : ''));

/**
 * Removes the characters that a field of this type doesn't accept. Converts numbers to Latin digits with a decimal
 * point, and removes their leading zeros.
 */
export function filterText(text: string, type: InputTypes | undefined, decimalComma: boolean): string {
  if (type === InputTypes.Email) return text.replace(/\s/g, ''); // keyboards add a space after a suggested word
  if (!isNumeric(type)) return text;
  const latin = toLatinNumber(text);
  const joined = joinThousands(latin);
  const number =
    type === InputTypes.Number
      ? latin.replace(/[^0-9]/g, '')
      : keepOnePoint((decimalComma ? joined.replace(',', '.') : joined).replace(/[^0-9.]/g, ''));
  return number.replace(/^0+(?=[0-9])/, '');
}

/** Converts a text to the field's value: a number for numeric types, or `undefined` if the text isn't one. */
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
  /** A regular expression. Unlike in HTML, the text is invalid if it matches. */
  pattern?: string;
  patternMessage?: string;
}

/**
 * Rounds a limit to one decimal for the error message, because limits converted to pounds or feet have many. Round a
 * minimum up and a maximum down: otherwise the field would reject the number in the message.
 */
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
