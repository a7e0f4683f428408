// biome-ignore lint/suspicious/noExplicitAny: every event has its own type of payload
type Handler = (payload: any) => void;

const handlers = new Map<string, Set<Handler>>();

/** Calls the listeners of an event synchronously, in the order in which they were added. */
export function emitDeviceEvent(name: string, payload?: unknown) {
  for (const handler of [...(handlers.get(name) ?? [])]) handler(payload);
}

export function onDeviceEvent(name: string, handler: Handler) {
  const listening = handlers.get(name) ?? new Set();
  handlers.set(name, listening);
  listening.add(handler);
  return () => {
    listening.delete(handler);
  };
}
