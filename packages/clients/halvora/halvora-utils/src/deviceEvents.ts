// biome-ignore lint/suspicious/noExplicitAny: each event has a payload of its own
type Handler = (payload: any) => void;

const handlers = new Map<string, Set<Handler>>();

/** Calls all who listen to the event, at once and in the order in which they came. */
export function emitDeviceEvent(name: string, payload?: unknown) {
  for (const handler of [...(handlers.get(name) ?? [])]) handler(payload);
}

/** Listens until the function that it gives is called. */
export function onDeviceEvent(name: string, handler: Handler) {
  const listening = handlers.get(name) ?? new Set();
  handlers.set(name, listening);
  listening.add(handler);
  return () => {
    listening.delete(handler);
  };
}
