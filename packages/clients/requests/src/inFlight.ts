import { objToStringKey } from 'core';

const running = new Map<string, Promise<unknown>>();

/**
 * Runs a request, or returns the promise of an identical one that is still running. Call `stopSharing` when the request
 * is cancelled, so that later callers start a new one.
 */
export function runOnce<T>(identity: unknown, run: (stopSharing: () => void) => Promise<T>): Promise<T> {
  const key = objToStringKey(identity);
  const joined = running.get(key);
  if (joined) return joined as Promise<T>;
  const stopSharing = () => {
    if (running.get(key) === promise) running.delete(key);
  };
  const promise: Promise<T> = run(stopSharing).finally(stopSharing);
  running.set(key, promise);
  return promise;
}

/** Call this when a user signs out. Otherwise the next one could get the response to an identical request of theirs. */
export const stopSharingAll = () => running.clear();
