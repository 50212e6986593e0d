import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';

import type { LocalNotification, LocalNotifications } from './localNotifications.types';

/**
 * Marks what this app has shown itself. The library also reports push messages, which `push` answers for:
 * without the mark each of them would be shown or opened twice.
 */
const OWN = 'shownByApp';

Notifications.setNotificationHandler({
  async handleNotification({ request }) {
    const own = request.content.data?.[OWN] === '1';
    return { shouldShowBanner: own, shouldShowList: own, shouldPlaySound: own, shouldSetBadge: false };
  },
});

function notificationOf(response: Notifications.NotificationResponse): LocalNotification {
  const { request } = response.notification;
  const { [OWN]: _, ...rest } = request.content.data ?? {};
  const data: { [key: string]: string } = {};
  for (const [key, value] of Object.entries(rest)) data[key] = String(value);
  const { title, body } = request.content;
  return { id: request.identifier, title: title ?? '', body: body ?? '', data };
}

const isOwn = (response: Notifications.NotificationResponse) =>
  response.notification.request.content.data?.[OWN] === '1';

/** The tap that started the app is both kept by the library and reported to the first listener. */
const handled = new Set<string>();
function takeOnce(response: Notifications.NotificationResponse): boolean {
  const tap = `${response.notification.request.identifier} ${response.notification.date}`;
  if (handled.has(tap)) return false;
  handled.add(tap);
  return true;
}

export const localNotifications: LocalNotifications = {
  async createChannel({ id, name, description }) {
    await Notifications.setNotificationChannelAsync(id, {
      name,
      ...(description === undefined ? {} : { description }),
      importance: Notifications.AndroidImportance.HIGH,
      sound: 'default',
      enableVibrate: true,
    });
  },
  show({ id, title, body, image, color, channelId, data, at }) {
    const channel = channelId === undefined ? {} : { channelId };
    return Notifications.scheduleNotificationAsync({
      ...(id === undefined ? {} : { identifier: id }),
      content: {
        title,
        body,
        data: { ...data, [OWN]: '1' },
        sound: 'default',
        priority: Notifications.AndroidNotificationPriority.HIGH,
        ...(color === undefined ? {} : { color }),
        ...(image !== undefined && Platform.OS === 'ios'
          ? { attachments: [{ identifier: 'picture', url: image, type: null }] }
          : {}),
      },
      trigger:
        at !== undefined
          ? { type: Notifications.SchedulableTriggerInputTypes.DATE, date: at, ...channel }
          : channelId !== undefined
            ? { channelId }
            : null,
    });
  },
  async cancel(id) {
    await Notifications.cancelScheduledNotificationAsync(id);
    await Notifications.dismissNotificationAsync(id);
  },
  dismissAll: () => Notifications.dismissAllNotificationsAsync(),
  onTapped(listener) {
    const subscription = Notifications.addNotificationResponseReceivedListener((response) => {
      if (isOwn(response) && takeOnce(response)) listener(notificationOf(response));
    });
    return () => subscription.remove();
  },
  async initialTapped() {
    const response = Notifications.getLastNotificationResponse();
    return response && isOwn(response) && takeOnce(response) ? notificationOf(response) : null;
  },
  async setBadge(count) {
    await Notifications.setBadgeCountAsync(count);
  },
  getBadge: () => Notifications.getBadgeCountAsync(),
};
