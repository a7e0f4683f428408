import { createListeners } from 'core';

let names: Readonly<Record<string, readonly string[]>> = {};
const { subscribe, notify } = createListeners();

function set(name: string, entries: readonly string[]) {
  names = { ...names, [name]: entries };
  notify();
}

/**
 * Counts the listeners of each `useEventEmitters` event. This isn't in a React state, because most screens have
 * listeners, and would all render again whenever one of them adds or removes its own.
 */
export const eventListeners = {
  subscribe,
  /** Returns the name of each event once per listener: `{ save: ['save', 'save'] }` means two. */
  getNames: () => names,
  count: (name?: string) => (name && names[name]?.length) || 0,
  add: (name: string) => set(name, [...(names[name] ?? []), name]),
  remove: (name: string) => set(name, (names[name] ?? []).slice(1)),
};
