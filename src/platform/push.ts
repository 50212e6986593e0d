import {
  getInitialNotification,
  getMessaging,
  getToken,
  onMessage,
  onNotificationOpenedApp,
  onTokenRefresh,
  type RemoteMessage,
} from '@react-native-firebase/messaging';

import { permissions } from './permissions';
import type { PermissionStatus } from './permissions.types';
import type { Push, PushMessage, PushPermission } from './push.types';

function messageOf({ messageId, notification, data = {} }: RemoteMessage): PushMessage {
  const texts: { [key: string]: string } = {};
  for (const [key, value] of Object.entries(data)) if (typeof value === 'string') texts[key] = value;
  // iOS hands the picture over among the data.
  const options = data['fcm_options'];
  const image =
    notification?.android?.imageUrl ??
    notification?.image ??
    (typeof options === 'object' && 'image' in options ? String(options.image) : undefined);
  return {
    ...(messageId === undefined ? {} : { messageId }),
    ...(notification
      ? {
          notification: {
            ...(notification.title === undefined ? {} : { title: notification.title }),
            ...(notification.body === undefined ? {} : { body: notification.body }),
            ...(image === undefined ? {} : { image }),
          },
        }
      : {}),
    data: texts,
  };
}

const pushPermission = (status: PermissionStatus): PushPermission =>
  status === 'granted' ? 'authorized' : status === 'not-determined' ? status : 'denied';

export const push: Push = {
  permission: async () => pushPermission(await permissions.check('notifications')),
  requestPermission: async () => pushPermission(await permissions.request('notifications')),
  getToken: () => getToken(getMessaging()),
  onTokenRefresh: (listener) => onTokenRefresh(getMessaging(), listener),
  onMessage: (listener) => onMessage(getMessaging(), (message) => listener(messageOf(message))),
  onOpened: (listener) => onNotificationOpenedApp(getMessaging(), (message) => listener(messageOf(message))),
  async initialMessage() {
    const message = await getInitialNotification(getMessaging());
    return message && messageOf(message);
  },
};
