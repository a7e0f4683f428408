import type * as Phone from './engine';

// The web version has no notifications, because browsers can't schedule them for a closed page.
const nothing = async () => undefined;

export const setNotificationsConfig: typeof Phone.setNotificationsConfig = () => undefined;
export const askForNotifications: typeof Phone.askForNotifications = async () => false;
export const registerForPushNotificationsAsync: typeof Phone.registerForPushNotificationsAsync = async () => '';
export const unregisterForNotificationsAsync: typeof Phone.unregisterForNotificationsAsync = nothing;
export const laterPushNotifications: typeof Phone.laterPushNotifications = nothing;
export const schedulePushNotification: typeof Phone.schedulePushNotification = async () => '';
export const getScheduledIds: typeof Phone.getScheduledIds = async () => new Set();
export const cancelPushNotifications: typeof Phone.cancelPushNotifications = nothing;
export const cancelAllPushNotifications: typeof Phone.cancelAllPushNotifications = nothing;
export const checkPushNotificationsSchedule: typeof Phone.checkPushNotificationsSchedule = nothing;
export const dismissAllPushNotifications: typeof Phone.dismissAllPushNotifications = nothing;
export const clearNotificationBadge: typeof Phone.clearNotificationBadge = () => undefined;
export const nameNotifications: typeof Phone.nameNotifications = () => undefined;
