import * as Notifications from 'expo-notifications';
import { captureError } from 'halvora-utils';
import { Platform } from 'react-native';

/** The data of a push notification. If its `type` is "post", the app opens the post with the id `postId`. */
export interface PushData {
  id?: string;
  type?: string;
  postId?: string;
}

/**
 * Remote notifications have their data in the trigger (`payload` on iOS, `remoteMessage.data` on Android), local ones
 * in the content.
 */
function readData({ request }: Notifications.Notification): PushData {
  const { content, identifier, trigger } = request;
  const sent =
    trigger && 'type' in trigger && trigger.type === 'push' ? (trigger.payload ?? trigger.remoteMessage?.data) : null;
  return { ...(content.data as PushData | null), ...(sent as PushData | null), id: identifier };
}

/**
 * Calls the listener for the notification that launched the app, and for each one that the user taps. On Android, no
 * tap is needed while the app is open: the listener is called as soon as a notification arrives. Returns a function
 * that unsubscribes.
 */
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
    Notifications.clearLastNotificationResponse(); // otherwise the next user to sign in would see the post, too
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
