import { memoizeLast } from './memoizeLast';

type Fields = Record<string, unknown>;

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;
export const isRecord = (value: unknown): value is Fields => isObject(value) && !Array.isArray(value);

/** Reads an own property. Use it for keys from a URL: inherited ones such as "constructor" give `undefined`. */
export const getOwn = <T>(record: Readonly<Record<string, T>> | undefined, key: string | null | undefined) =>
  record && key && Object.hasOwn(record, key) ? record[key] : undefined;

/** Makes a deep copy via JSON, which loses functions and `undefined` and turns dates into strings. */
export const copyObject = <T>(value: T): T => JSON.parse(JSON.stringify(value));
export const copyArray = copyObject;

function copyDeep(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copyDeep);
  if (!isRecord(value)) return value;
  const copy = { ...value };
  for (const key of Object.keys(copy)) copy[key] = copyDeep(copy[key]);
  return copy;
}

/**
 * Merges `over` into `base`: objects recursively, arrays by concatenation. Any other value of `over` replaces the one
 * in `base`, even null. The result is a deep copy, with the keys of `base` first.
 */
export function deepMerge<Base>(base: Base, over: unknown): Base;
export function deepMerge(base: unknown, over: unknown): unknown {
  if (Array.isArray(base) && Array.isArray(over)) return [...base.map(copyDeep), ...over.map(copyDeep)];
  if (!isRecord(over) || !isRecord(base)) return copyDeep(over);
  const merged = { ...base, ...over };
  for (const key of Object.keys(merged)) {
    const inBoth = Object.hasOwn(base, key) && Object.hasOwn(over, key);
    merged[key] = inBoth ? deepMerge(base[key], over[key]) : copyDeep(merged[key]);
  }
  return merged;
}

/** Whether a value is null, undefined, or an array or object without entries. */
export const isEmpty = (value: unknown) =>
  value === undefined || value === null || (isObject(value) && Object.keys(value).length === 0);

export const omitBy = <T extends object>(object: T, predicate: (value: unknown) => boolean) =>
  Object.fromEntries(Object.entries(object).filter(([, value]) => !predicate(value))) as Partial<T>;

export const omit = memoizeLast((object: object, keys: readonly string[]) =>
  Object.fromEntries(Object.entries(object).filter(([key]) => !keys.includes(key))),
) as <T extends object, const K extends keyof T & string>(object: T, keys: readonly K[]) => Omit<T, K>;

function dry(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(dry).filter((item) => !isEmpty(item));
  if (!isRecord(value)) return value;
  return omitBy(Object.fromEntries(Object.entries(value).map(([key, item]) => [key, dry(item)])), isEmpty);
}

/** Returns a deep copy without empty values (see `isEmpty`) at any depth. The outermost value always stays. */
export function dryObj<T>(value: T): T {
  if (typeof value !== 'object') throw new Error('Only objects could be dried');
  return dry(copyObject(value)) as T;
}

const isPlain = (value: unknown): value is Fields =>
  isObject(value) && [Object.prototype, Array.prototype].includes(Object.getPrototypeOf(value));

/** Compares arrays and plain objects by their content, and all other values by identity. */
export function areDeepEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!isPlain(a) || !isPlain(b) || Array.isArray(a) !== Array.isArray(b)) return false;
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length && keys.every((key) => Object.hasOwn(b, key) && areDeepEqual(a[key], b[key]))
  );
}

/**
 * Returns the value at a path such as "a.b[0]", or `undefined` if it is missing. If there is a falsy value on the way,
 * returns that. Unlike in similar functions, `defaultValue` doesn't replace missing values: it is only returned for a
 * path like ".", which isn't empty but contains no key.
 */
export const dotGet = memoizeLast((object: unknown, path?: string | readonly string[], defaultValue?: unknown) => {
  if (!path?.length) return undefined;
  const segments = typeof path === 'string' ? path.split(/[.[\]]/).filter(Boolean) : path;
  if (!segments.length) return defaultValue;
  return segments.reduce<unknown>((value, segment) => (value ? (value as Fields)[segment] : value), object);
}, areDeepEqual);

/** Converts a value to JSON with sorted keys, so that equal values give the same string. */
export const objToStringKey = (value: unknown) =>
  JSON.stringify(value, (_, item) =>
    isRecord(item) ? Object.fromEntries(Object.entries(item).sort(([a], [b]) => (a < b ? -1 : 1))) : item,
  );
