// Two popups never overlap, and a phone brings up no layer while another one goes: the next waits for those on their way out.
const leaving = new Set<string>();
const listeners = new Set<() => void>();

const tell = () => {
  for (const listener of listeners) listener();
};

export const leavingPopups = {
  isEmpty: () => leaving.size === 0,
  add(id: string) {
    leaving.add(id);
    tell();
  },
  remove(id: string) {
    if (leaving.delete(id)) tell();
  },
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};
