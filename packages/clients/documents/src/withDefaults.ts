import { isRecord } from 'core';

/** Puts the default in the place of each record or list that is none, so that one damaged field locks nobody out. */
export function withDefaults<T>(value: unknown, defaults: T): T {
  if (Array.isArray(defaults)) return (Array.isArray(value) ? value : defaults) as T;
  if (!isRecord(defaults)) return value as T;
  if (!isRecord(value)) return defaults;
  const fields = Object.entries(defaults).map(([key, field]) => [key, withDefaults(value[key], field)]);
  return { ...value, ...Object.fromEntries(fields) } as T;
}
