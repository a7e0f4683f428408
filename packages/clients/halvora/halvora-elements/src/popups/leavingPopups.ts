import { createListeners } from 'core';

// Two popups never overlap, and a phone brings up no layer while another one goes: the next waits for those on their way out.
const leaving = new Set<string>();
let waiting = 0;
const { subscribe, tell } = createListeners();

export const leavingPopups = {
  subscribe,
  isEmpty: () => leaving.size === 0,
  isAwaited: () => waiting > 0,
  /** Until the returned function is called. */
  await() {
    waiting += 1;
    tell();
    return () => {
      waiting -= 1;
      tell();
    };
  },
  add(id: string) {
    leaving.add(id);
    tell();
  },
  remove(id: string) {
    if (leaving.delete(id)) tell();
  },
};
