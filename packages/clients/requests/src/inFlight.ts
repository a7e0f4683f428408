/** A text that is the same for equal values, whatever the order of their fields. */
const toKey = (value: unknown) =>
  JSON.stringify(value, (_, item) =>
    typeof item === 'object' && item !== null && !Array.isArray(item)
      ? Object.fromEntries(Object.entries(item).sort(([a], [b]) => (a < b ? -1 : 1)))
      : item,
  );

const running = new Map<string, Promise<unknown>>();

/** Runs a request, or joins the one that is just like it and still on its way. */
export function runOnce<T>(identity: unknown, run: () => Promise<T>): Promise<T> {
  const key = toKey(identity);
  const joined = running.get(key);
  if (joined) return joined as Promise<T>;
  const promise = run().finally(() => running.delete(key));
  running.set(key, promise);
  return promise;
}
