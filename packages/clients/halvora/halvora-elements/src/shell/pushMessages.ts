import * as Notifications from 'expo-notifications';
import { captureError } from 'halvora-utils';
import { Platform } from 'react-native';

/** What the services send with a message. */
export interface PushData {
  id?: string;
  type?: string;
  postId?: string;
}

/** Data from the services is in the trigger, under a different name on each system; the app's own is in the content. */
function readData({ request }: Notifications.Notification): PushData {
  const { content, identifier, trigger } = request;
  const sent =
    trigger && 'type' in trigger && trigger.type === 'push' ? (trigger.payload ?? trigger.remoteMessage?.data) : null;
  return { ...(content.data as PushData | null), ...(sent as PushData | null), id: identifier };
}

/** Tells of the message that opened the app, of taps on messages, and on Android of those that come meanwhile. */
export function listenToPushMessages(onMessage: (data: PushData) => void) {
  const handle = (notification: Notifications.Notification) => {
    try {
      onMessage(readData(notification));
    } catch (error) {
      captureError(error);
    }
  };
  const handleTap = ({ notification }: Notifications.NotificationResponse) => {
    handle(notification);
    Notifications.clearLastNotificationResponse(); // or the next to sign in would be led there again
  };
  const opening = Notifications.getLastNotificationResponse();
  if (opening) handleTap(opening);
  const subscriptions = [
    Notifications.addNotificationResponseReceivedListener(handleTap),
    ...(Platform.OS === 'android' ? [Notifications.addNotificationReceivedListener(handle)] : []),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
