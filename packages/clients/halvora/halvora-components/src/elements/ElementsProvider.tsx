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
  /** How many popups are open. What opens or navigates by itself waits until there are none. */
  activePopups: number;
  addActivePopup: (id: string) => void;
  removeActivePopup: (id: string) => void;
  /** Of each device event, one entry for each listener. */
  eventEmitterListeners: Listeners;
}

const popups = { addActivePopup: openPopups.open, removeActivePopup: openPopups.remove };
const nothing = () => undefined;

export const ElementsContext = createContext<Elements>({
  ...popups,
  activePopups: 0,
  eventEmitterListeners: {},
  addEventEmitterListener: nothing,
  removeEventEmitterListener: nothing,
});

/** Shares the app user, and counts the open popups and the listeners of device events. */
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

/** The app user that the provider was given, or nothing while none is loaded. */
export const useAppUser = () => useContext(ElementsContext).user;
