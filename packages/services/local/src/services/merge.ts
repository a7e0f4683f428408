import { isRecord } from 'core';

/** Merges changes into a document, including nested objects. Arrays are replaced. */
export function merge<T>(document: T, changes: unknown): T {
  if (!isRecord(document) || !isRecord(changes)) return changes as T;
  const merged = Object.entries(changes).map(([key, value]) => [
    key,
    Object.hasOwn(document, key) ? merge(document[key], value) : value,
  ]);
  return { ...document, ...Object.fromEntries(merged) };
}

export const pick = (body: Readonly<Record<string, unknown>>, ...keys: readonly string[]) =>
  Object.fromEntries(keys.filter((key) => body[key] !== undefined).map((key) => [key, body[key]]));
