import { getLogger } from '#/core/log/AppLogger';
import { localNotifications } from '#/platform/localNotifications';
import type { LocalNotification } from '#/platform/localNotifications.types';
import { os } from '#/platform/os';
import { permissions } from '#/platform/permissions';
import { push } from '#/platform/push';
import type { PushMessage } from '#/platform/push.types';

/** A notification as the phone delivers it, no matter whether the app or the system has shown it. */
export interface NotificationRecord {
  id?: string;
  message: string;
  data: { [key: string]: string | undefined };
  /** True when the member tapped it. */
  userInteraction: boolean;
}

export interface ParsedNotification {
  /** Empty if nothing identifies the notification. */
  id: string;
  notificationId?: string;
  body: string;
  messageId?: string;
  referenceId?: string;
  /** "COUPON" for a coupon, nothing for an inbox message. Other types only bring the app to the front. */
  referenceType?: string;
}

/** A tapped notification that waits until the app is in front again. */
export interface ScheduledNotification {
  notification: NotificationRecord;
  isCoupon: boolean;
  handle: () => void;
}

type Handler = (notification: NotificationRecord) => void;

export const NOTIFICATION_CHANNEL = {
  id: 'Default',
  name: 'Message And Coupon',
  description: 'For incoming messages & new coupons',
};

let attachedHandler: Handler | undefined;
let scheduled: ScheduledNotification | undefined;
let isSetUp = false;

const fromLocal = ({ id, body, data }: LocalNotification): NotificationRecord => ({
  id,
  message: body,
  data: data ?? {},
  userInteraction: true,
});
const fromPush = ({ messageId, notification, data }: PushMessage): NotificationRecord => ({
  message: notification?.body ?? '',
  data: { 'google.message_id': messageId, ...data },
  userInteraction: true,
});

async function setUp(): Promise<void> {
  if (isSetUp) return;
  isSetUp = true;
  localNotifications.onTapped((notification) => NotificationService.onNotification(fromLocal(notification)));
  push.onOpened((message) => NotificationService.onNotification(fromPush(message)));
  try {
    await localNotifications.createChannel(NOTIFICATION_CHANNEL);
    // On iOS, the member is asked when the push token is first needed.
    if (os.branch === 'android') await permissions.request('notifications');
  } catch (error) {
    getLogger('logger').warn('notifications', error);
  }
}

/** Passes tapped notifications to the app root, and keeps the one that cannot be opened at once. */
export const NotificationService = {
  onNotification(notification: NotificationRecord): void {
    attachedHandler?.(notification);
  },

  /**
   * Replaces an earlier handler. The first handler starts the service. The returned function removes the current
   * handler, even if that is a newer one.
   */
  attachOnNotification(handler: Handler): () => void {
    attachedHandler = handler;
    void setUp();
    return () => {
      attachedHandler = undefined;
    };
  },

  /** The notification whose tap started the app. Only the first call returns it. */
  async getInitialNotification(): Promise<NotificationRecord | undefined> {
    const local = await localNotifications.initialTapped();
    if (local) return fromLocal(local);
    const message = await push.initialMessage();
    return message ? fromPush(message) : undefined;
  },

  checkPermission(callback: (permissions: { alert: boolean }) => void): void {
    void push
      .permission()
      .catch(() => 'denied' as const)
      .then((permission) => callback({ alert: permission === 'authorized' }));
  },

  parseNotification({ id, message, data }: NotificationRecord): ParsedNotification {
    const { messageId, referenceId, referenceType } = data;
    const notificationId =
      id || data['gcm.message_id'] || data['google.message_id'] || messageId || referenceId || undefined;
    return { id: notificationId ?? '', notificationId, body: message, messageId, referenceId, referenceType };
  },

  /**
   * Replaces an earlier one. Each call makes a new object, so a handler can compare by identity whether its
   * notification is still the current one.
   */
  scheduleNotification(notification: NotificationRecord, handle: () => void): void {
    const { referenceId, referenceType } = NotificationService.parseNotification(notification);
    scheduled = { notification, isCoupon: Boolean(referenceId) && referenceType === 'COUPON', handle };
  },

  getScheduledNotification(): ScheduledNotification | undefined {
    return scheduled;
  },

  clearScheduledNotification(): void {
    scheduled = undefined;
  },

  displayNotification(notification: LocalNotification): Promise<string> {
    return localNotifications.show(notification);
  },
};
