import { objToStringKey } from 'core';

const running = new Map<string, Promise<unknown>>();

/** Runs a request, or joins the one that is just like it and still on its way. */
export function runOnce<T>(identity: unknown, run: () => Promise<T>): Promise<T> {
  const key = objToStringKey(identity);
  const joined = running.get(key);
  if (joined) return joined as Promise<T>;
  const promise = run().finally(() => running.delete(key));
  running.set(key, promise);
  return promise;
}
