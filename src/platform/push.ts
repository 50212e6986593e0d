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
  // iOS puts the picture's address into the data.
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
 * Ids of the messages whose tap has been followed, so that none is followed twice. iPhones also report the tap that
 * starts the app as an opened message. All phones keep the last tap as the initial message, even after the running
 * app has followed it.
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
      // `initialMessage` must get the tap that started the app, even if the phone reports it here first.
      await initial.catch(() => null);
      if (takeOnce(message)) listener(messageOf(message));
    }),
  initialMessage: () => (initial = findInitial()),
};
