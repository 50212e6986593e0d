/*
 * Shows, schedules and removes notifications on phones, and reports the taps on them. `show` first
 * fetches a picture where one is needed, then `schedule` builds the request and puts the app's
 * mark into its data. The mark is checked again when a notification arrives and when one is
 * tapped, and is taken out before a listener gets the data. `onTapped` and `initialTapped` share
 * one set of handled taps, so whichever sees a tap first is the one that reports it.
 */
import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';

import { crypto } from './crypto';
import { files } from './files';
import type { LocalNotification, LocalNotifications } from './localNotifications.types';

/**
 * Marks notifications that the app itself has shown. The library also reports push messages, which `push` handles.
 * Without the mark, each push message would be shown or opened twice.
 */
const OWN = 'shownByApp';

// Decides what a notification does when it arrives while the app is in front. Without the mark all
// flags are false, so the library shows and plays nothing for it.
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
  // Data that comes back from the system may hold other types than text, so 5 becomes "5" to keep
  // the declared type.
  for (const [key, value] of Object.entries(rest)) data[key] = String(value);
  const { title, body } = request.content;
  return { id: request.identifier, title: title ?? '', body: body ?? '', data };
}

const isOwn = (response: Notifications.NotificationResponse) =>
  response.notification.request.content.data?.[OWN] === '1';

/** The handled taps. The library keeps the tap that started the app, and also reports it to the first listener. */
const handled = new Set<string>();
function takeOnce(response: Notifications.NotificationResponse): boolean {
  // The date belongs to the key because a notification can be shown again under the same id. With
  // the id alone, the tap on the second one would be dropped.
  const tap = `${response.notification.request.identifier} ${response.notification.date}`;
  if (handled.has(tap)) return false;
  handled.add(tap);
  return true;
}

/** How many milliseconds a notification waits for its picture. */
const PICTURE_TIME = 5000;

/** iOS only accepts pictures from files, and takes their type from the file name. */
async function fetchPicture(address: string): Promise<string | undefined> {
  // `a.png?w=80` gives "png", while `a.webp` or an address without an ending gives "jpg".
  const kind = /\.(png|gif)(?:$|[?#])/i.exec(address)?.[1] ?? 'jpg';
  const tooLate = new Promise<undefined>((resolve) => {
    setTimeout(resolve, PICTURE_TIME);
  });
  const download = files.temporary.download(address, `notifications/${crypto.randomUUID()}.${kind}`);
  // Losing the race does not stop the download, only the waiting for it. A failure and a timeout
  // both end as undefined, so the notification still appears, without its picture.
  return Promise.race([download, tooLate]).catch(() => undefined);
}

function schedule(notification: LocalNotification, picture?: string): Promise<string> {
  const { id, title, body, color, channelId, data, at } = notification;
  const channel = channelId === undefined ? {} : { channelId };
  // `at` decides the trigger first: with it, the notification waits for that date, in the channel
  // if there is one. With only a channel it is shown at once in that channel, and with neither the
  // trigger is null, which also means at once.
  return Notifications.scheduleNotificationAsync({
    ...(id === undefined ? {} : { identifier: id }),
    content: {
      title,
      body,
      data: { ...data, [OWN]: '1' },
      sound: 'default',
      priority: Notifications.AndroidNotificationPriority.HIGH,
      ...(color === undefined ? {} : { color }),
      ...(picture === undefined ? {} : { attachments: [{ identifier: 'picture', url: picture, type: null }] }),
    },
    trigger:
      at !== undefined
        ? { type: Notifications.SchedulableTriggerInputTypes.DATE, date: at, ...channel }
        : channelId !== undefined
          ? { channelId }
          : null,
  });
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
  async show(notification) {
    const { image } = notification;
    const picture = image && Platform.OS === 'ios' ? await fetchPicture(image) : undefined;
    if (picture === undefined) return schedule(notification);
    // iOS refuses the whole notification if the file is not a picture.
    return schedule(notification, picture).catch(() => schedule(notification));
  },
  async cancel(id) {
    await Notifications.cancelScheduledNotificationAsync(id);
    await Notifications.dismissNotificationAsync(id);
  },
  dismissAll: () => Notifications.dismissAllNotificationsAsync(),
  onTapped(listener) {
    const subscription = Notifications.addNotificationResponseReceivedListener((response) => {
      // The mark is checked first, so that taps on push messages are not recorded as handled here.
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
