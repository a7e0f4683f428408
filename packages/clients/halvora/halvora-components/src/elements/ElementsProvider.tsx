import { noop } from 'core';
import type { DietTrackerUser } from 'documents';
import { createContext, type ReactNode, useContext, useMemo, useState, useSyncExternalStore } from 'react';
import { openPopups } from './openPopups';

type Listeners = Readonly<Record<string, readonly string[]>>;

interface Registry {
  addEventEmitterListener: (name: string) => void;
  removeEventEmitterListener: (name: string) => void;
}

interface Elements extends Registry {
  user?: DietTrackerUser | null;
  /** The number of open popups. While there are any, the app doesn't open a popup or another screen by itself. */
  activePopups: number;
  addActivePopup: (id: string) => void;
  removeActivePopup: (id: string) => void;
  /** Contains the name of each `useEventEmitters` event once per listener: `{ save: ['save', 'save'] }` means two. */
  eventEmitterListeners: Listeners;
}

const popups = { addActivePopup: openPopups.open, removeActivePopup: openPopups.remove };

export const ElementsContext = createContext<Elements>({
  ...popups,
  activePopups: 0,
  eventEmitterListeners: {},
  addEventEmitterListener: noop,
  removeEventEmitterListener: noop,
});

/** Provides the app user, the number of open popups, and the number of listeners of each `useEventEmitters` event. */
export function ElementsProvider({ user, children }: { user?: DietTrackerUser | null; children: ReactNode }) {
  const activePopups = useSyncExternalStore(openPopups.subscribe, openPopups.count);
  const [eventEmitterListeners, setListeners] = useState<Listeners>({});

  const [registry] = useState<Registry>(() => ({
    addEventEmitterListener: (name) => setListeners((all) => ({ ...all, [name]: [...(all[name] ?? []), name] })),
    removeEventEmitterListener: (name) => setListeners((all) => ({ ...all, [name]: (all[name] ?? []).slice(1) })),
  }));

  const value = useMemo(
    () => ({ ...popups, ...registry, user, activePopups, eventEmitterListeners }),
    [registry, user, activePopups, eventEmitterListeners],
  );
  return <ElementsContext value={value}>{children}</ElementsContext>;
}

export const useAppUser = () => useContext(ElementsContext).user;
