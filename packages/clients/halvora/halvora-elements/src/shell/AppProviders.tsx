import type { DietTrackerUser } from 'documents';
import {
  clearNotificationBadge,
  ElementsProvider,
  nameNotifications,
  ToastProvider,
  useAppState,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { type ReactNode, useEffect } from 'react';
import { PopupCover } from '../popups/PopupCover';

/** Provides the user, the count of open popups and the toasts to all screens. */
export function AppProviders({ user, children }: { user?: DietTrackerUser | null; children: ReactNode }) {
  const notifications = useTranslate().t('NOTIFICATIONS');
  useEffect(() => nameNotifications(notifications), [notifications]);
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
