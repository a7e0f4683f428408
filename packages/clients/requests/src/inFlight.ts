import { objToStringKey } from 'core';

const running = new Map<string, Promise<unknown>>();

/** Runs a request, or joins the one that is just like it and still on its way. `leave` lets nobody join any more. */
export function runOnce<T>(identity: unknown, run: (leave: () => void) => Promise<T>): Promise<T> {
  const key = objToStringKey(identity);
  const joined = running.get(key);
  if (joined) return joined as Promise<T>;
  const leave = () => {
    if (running.get(key) === promise) running.delete(key);
  };
  const promise: Promise<T> = run(leave).finally(leave);
  running.set(key, promise);
  return promise;
}
