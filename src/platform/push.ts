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

/**
 * iPhones report the tap that starts the app as an opened message too. All phones keep the last tap as the initial
 * message, also one that the running app has followed.
 */
const followed = new Set<string>();
function takeOnce({ messageId = '' }: RemoteMessage): boolean {
  if (followed.has(messageId)) return false;
  if (messageId) followed.add(messageId);
  return true;
}

let initial: Promise<PushMessage | null> = Promise.resolve(null);
async function findInitial(): Promise<PushMessage | null> {
  const message = await getInitialNotification(getMessaging());
  return message && takeOnce(message) ? messageOf(message) : null;
}

export const push: Push = {
  permission: async () => pushPermission(await permissions.check('notifications')),
  requestPermission: async () => pushPermission(await permissions.request('notifications')),
  getToken: () => getToken(getMessaging()),
  onTokenRefresh: (listener) => onTokenRefresh(getMessaging(), listener),
  onMessage: (listener) => onMessage(getMessaging(), (message) => listener(messageOf(message))),
  onOpened: (listener) =>
    onNotificationOpenedApp(getMessaging(), async (message) => {
      // The tap that started the app belongs to whoever has asked for it, even if it is reported here first.
      await initial.catch(() => null);
      if (takeOnce(message)) listener(messageOf(message));
    }),
  initialMessage: () => (initial = findInitial()),
};
