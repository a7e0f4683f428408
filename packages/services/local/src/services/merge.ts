import { isRecord } from 'core';

/** What a partial document changes: records field by field, all else as a whole. */
export function merge<T>(document: T, changes: unknown): T {
  if (!isRecord(document) || !isRecord(changes)) return changes as T;
  const merged = Object.entries(changes).map(([key, value]) => [
    key,
    Object.hasOwn(document, key) ? merge(document[key], value) : value,
  ]);
  return { ...document, ...Object.fromEntries(merged) };
}

/** The fields of a request's body that it may change. */
export const pick = (body: Readonly<Record<string, unknown>>, ...keys: readonly string[]) =>
  Object.fromEntries(keys.filter((key) => body[key] !== undefined).map((key) => [key, body[key]]));
