import type { DietTrackerUser } from 'documents';
import { createContext, type ReactNode, useContext, useMemo, useSyncExternalStore } from 'react';
import { eventListeners } from './eventListeners';
import { openPopups } from './openPopups';

interface Elements {
  user?: DietTrackerUser | null;
  /** The number of open popups. While there are any, the app doesn't open a popup or another screen by itself. */
  activePopups: number;
  addActivePopup: (id: string) => void;
  removeActivePopup: (id: string) => void;
  /** Contains the name of each `useEventEmitters` event once per listener: `{ save: ['save', 'save'] }` means two. */
  eventEmitterListeners: Readonly<Record<string, readonly string[]>>;
  addEventEmitterListener: (name: string) => void;
  removeEventEmitterListener: (name: string) => void;
}

const operations = {
  addActivePopup: openPopups.open,
  removeActivePopup: openPopups.remove,
  addEventEmitterListener: eventListeners.add,
  removeEventEmitterListener: eventListeners.remove,
};

export const ElementsContext = createContext<Elements>({ ...operations, activePopups: 0, eventEmitterListeners: {} });
/** Separate, so that the components that only need the user don't render again for every popup and listener. */
const UserContext = createContext<Elements['user']>(undefined);

/** Provides the app user, the number of open popups, and the number of listeners of each `useEventEmitters` event. */
export function ElementsProvider({ user, children }: { user?: DietTrackerUser | null; children: ReactNode }) {
  const activePopups = useSyncExternalStore(openPopups.subscribe, openPopups.count);
  const eventEmitterListeners = useSyncExternalStore(eventListeners.subscribe, eventListeners.getNames);
  const value = useMemo(
    () => ({ ...operations, user, activePopups, eventEmitterListeners }),
    [user, activePopups, eventEmitterListeners],
  );
  return (
    <ElementsContext value={value}>
      <UserContext value={user}>{children}</UserContext>
    </ElementsContext>
  );
}

export const useAppUser = () => useContext(UserContext);
