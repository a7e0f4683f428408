import type { DietTrackerUser } from 'documents';
import { clearNotificationBadge, ElementsProvider, ToastProvider, useAppState } from 'halvora-components';
import { type ReactNode, useEffect } from 'react';
import { PopupCover } from '../popups/PopupCover';

/** What every screen shares: the registry of open popups, and the toasts. */
export function AppProviders({ user, children }: { user?: DietTrackerUser | null; children: ReactNode }) {
  useEffect(clearNotificationBadge, []);
  useAppState(clearNotificationBadge);
  return (
    <ElementsProvider user={user}>
      <ToastProvider>
        {children}
        <PopupCover />
      </ToastProvider>
    </ElementsProvider>
  );
}
