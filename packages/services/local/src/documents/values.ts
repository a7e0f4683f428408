import type { Data } from './store.js';

/** A value in Firestore's protocol, such as `{ integerValue: '1' }`. */
export type WireValue = Readonly<Record<string, unknown>>;

export function encode(value: unknown): WireValue {
  if (value === null || value === undefined) return { nullValue: null };
  if (typeof value === 'boolean') return { booleanValue: value };
  if (typeof value === 'string') return { stringValue: value };
  if (typeof value === 'number') {
    if (Number.isSafeInteger(value) && !Object.is(value, -0)) return { integerValue: String(value) };
    return { doubleValue: Number.isFinite(value) ? value : String(value) };
  }
  if (Array.isArray(value)) return { arrayValue: { values: value.map(encode) } };
  return { mapValue: { fields: encodeFields(value as Data) } };
}

export const encodeFields = (data: Data) =>
  Object.fromEntries(Object.entries(data).map(([key, value]) => [key, encode(value)]));

export function decode(value: WireValue): unknown {
  const [kind, raw] = Object.entries(value)[0] ?? [];
  switch (kind) {
    case 'nullValue':
      return null;
    case 'integerValue':
    case 'doubleValue':
      return Number(raw);
    case 'arrayValue':
      return ((raw as { values?: WireValue[] }).values ?? []).map(decode);
    case 'mapValue':
      return Object.fromEntries(
        Object.entries((raw as { fields?: Record<string, WireValue> }).fields ?? {}).map(([key, item]) => [
          key,
          decode(item),
        ]),
      );
    case 'booleanValue':
    case 'stringValue':
      return raw;
    case 'referenceValue':
      return String(raw).slice(String(raw).lastIndexOf('/') + 1); // queries only compare references with document ids
    default:
      throw new Error(`unsupported value type: ${kind}`);
  }
}

/** Returns the place of a value's type in Firestore's order: null, booleans, numbers, strings, arrays, maps. */
export function getTypeOrder(value: unknown) {
  if (value === null) return 0;
  if (Array.isArray(value)) return 4;
  return { boolean: 1, number: 2, string: 3 }[typeof value as string] ?? 5;
}

const flatten = (value: object): unknown[] =>
  Array.isArray(value)
    ? value
    : Object.entries(value)
        .sort(([a], [b]) => compare(a, b))
        .flat();

/** Compares two values like Firestore: by type, then by value. Strings are compared by code point. */
export function compare(a: unknown, b: unknown): number {
  const byType = getTypeOrder(a) - getTypeOrder(b);
  if (byType || a === b || a === null) return byType;
  if (typeof a === 'string') return Buffer.compare(Buffer.from(a), Buffer.from(b as string));
  if (typeof a !== 'object') return (a as number) < (b as number) ? -1 : 1;
  const left = flatten(a);
  const right = flatten(b as object);
  for (let i = 0; i < Math.min(left.length, right.length); i++) {
    const order = compare(left[i], right[i]);
    if (order) return order;
  }
  return left.length - right.length;
}
