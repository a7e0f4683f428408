import * as Notifications from 'expo-notifications';
import { captureError } from 'halvora-utils';
import { Platform } from 'react-native';

/** What the services send with a message. */
export interface PushData {
  id?: string;
  type?: string;
  postId?: string;
}

function readData({ request }: Notifications.Notification): PushData {
  const { content, identifier, trigger } = request;
  const sent = trigger && 'remoteMessage' in trigger ? trigger.remoteMessage?.data : content.data;
  return { ...(sent as PushData | undefined), id: identifier };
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
  const opening = Notifications.getLastNotificationResponse();
  if (opening) handle(opening.notification);
  const subscriptions = [
    Notifications.addNotificationResponseReceivedListener(({ notification }) => handle(notification)),
    ...(Platform.OS === 'android' ? [Notifications.addNotificationReceivedListener(handle)] : []),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
