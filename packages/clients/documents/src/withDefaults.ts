import { isRecord } from 'core';

/**
 * Replaces damaged objects and arrays with their defaults, so that users with a damaged document can still use the app.
 */
export function withDefaults<T>(value: unknown, defaults: T): T {
  if (Array.isArray(defaults)) return (Array.isArray(value) ? value : defaults) as T;
  if (!isRecord(defaults)) return value as T;
  if (!isRecord(value)) return defaults;
  const fields = Object.entries(defaults).map(([key, field]) => [key, withDefaults(value[key], field)]);
  return { ...value, ...Object.fromEntries(fields) } as T;
}
