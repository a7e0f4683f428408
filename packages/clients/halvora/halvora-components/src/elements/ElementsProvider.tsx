import type { DietTrackerUser } from 'documents';
import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';

type Listeners = Readonly<Record<string, readonly string[]>>;

interface ElementsRegistry {
  addActivePopup: (id: string) => void;
  removeActivePopup: (id: string) => void;
  addEventEmitterListener: (name: string) => void;
  removeEventEmitterListener: (name: string) => void;
}

interface Elements extends ElementsRegistry {
  user?: DietTrackerUser | null;
  /** How many popups are open. What opens or navigates by itself waits until there are none. */
  activePopups: number;
  /** Of each device event, one entry for each listener. */
  eventEmitterListeners: Listeners;
}

const nothing = () => undefined;

export const ElementsContext = createContext<Elements>({
  activePopups: 0,
  eventEmitterListeners: {},
  addActivePopup: nothing,
  removeActivePopup: nothing,
  addEventEmitterListener: nothing,
  removeEventEmitterListener: nothing,
});

/** Shares the app user, and counts the open popups and the listeners of device events. */
export function ElementsProvider({ user, children }: { user?: DietTrackerUser | null; children: ReactNode }) {
  const [popups, setPopups] = useState<ReadonlySet<string>>(new Set());
  const [eventEmitterListeners, setListeners] = useState<Listeners>({});

  const [registry] = useState<ElementsRegistry>(() => ({
    addActivePopup: (id) => setPopups((ids) => (ids.has(id) ? ids : new Set(ids).add(id))),
    removeActivePopup: (id) =>
      setPopups((ids) => (ids.has(id) ? new Set([...ids].filter((other) => other !== id)) : ids)),
    addEventEmitterListener: (name) => setListeners((all) => ({ ...all, [name]: [...(all[name] ?? []), name] })),
    removeEventEmitterListener: (name) => setListeners((all) => ({ ...all, [name]: (all[name] ?? []).slice(1) })),
  }));

  const value = useMemo(
    () => ({ ...registry, user, activePopups: popups.size, eventEmitterListeners }),
    [registry, user, popups, eventEmitterListeners],
  );
  return <ElementsContext value={value}>{children}</ElementsContext>;
}

/** The app user that the provider was given, or nothing while none is loaded. */
export const useAppUser = () => useContext(ElementsContext).user;
