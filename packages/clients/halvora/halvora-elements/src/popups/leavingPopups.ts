import { Platform } from 'react-native';

// A phone does not bring up a layer while another one goes: the next popup waits for those on their way out.
const leaving = new Set<string>();
const listeners = new Set<() => void>();

const tell = () => {
  for (const listener of listeners) listener();
};

export const leavingPopups = {
  isEmpty: () => leaving.size === 0 || Platform.OS === 'web',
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
