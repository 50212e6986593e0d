import { fetchAllCoupons } from '#/action/coupons/couponActions';
import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import {
  type NotificationRecord,
  NotificationService,
  type ParsedNotification,
} from '#/core/notifications/NotificationService';
import { sleep } from '#/core/utils/waiting';
import { Database } from '#/database/Database';
import { connectivity } from '#/platform/connectivity';
import { lifecycle } from '#/platform/lifecycle';
import { localNotifications } from '#/platform/localNotifications';
import { OpenedFromTrayAction } from '#/store/actionTypes';
import { logFailure, type StoreAccess } from '#/store/thunk';

import { arrive } from '../../shell/arrivals';

const ATTEMPTS = 3;
const RETRY_AFTER = 1000;

/** From the state the shell and its screens take what the notification leads to. */
function handOver({ dispatch }: StoreAccess, notif: ParsedNotification): void {
  dispatch(OpenedFromTrayAction.of({ openedFromTray: true, notif }));
  arrive({ kind: 'notification', notif });
}

async function openCoupon(store: StoreAccess, notif: ParsedNotification, couponId: string): Promise<void> {
  if (!Database.getCouponById(couponId)) {
    if (!store.getState().user.accounts) return;
    await store.dispatch(fetchAllCoupons({ fetchCouponAllAccount: true }));
  }
  handOver(store, notif);
}

async function openMessage(
  store: StoreAccess,
  notif: ParsedNotification,
  target: { sessionId: string; inboxId: string },
): Promise<void> {
  const find = () => Database.getMessageById(notif.messageId ?? '');
  if (!find()) {
    const { lastFetchInboxTime } = store.getState().inbox;
    const { sessionId, inboxId } = target;
    await store.dispatch(fetchMessageHeaders(sessionId, inboxId, lastFetchInboxTime)).catch(() => undefined);
  }
  // One that has been read on another phone is no news. The inbox waits for one that is still to come.
  if (!find()?.readMark) handOver(store, notif);
}

/** Opens a notification that the member tapped. With a network only once the app knows what it leads to. */
export async function openNotification(
  store: StoreAccess,
  notification: NotificationRecord,
  isConnected = store.getState().connection.isConnected,
): Promise<void> {
  const notif = NotificationService.parseNotification(notification);
  const { messageId, notificationId, referenceId, referenceType } = notif;
  if (!isConnected || !(messageId || referenceId || referenceType)) return handOver(store, notif);
  if (referenceId && referenceType === 'COUPON') return openCoupon(store, notif, referenceId);
  const { isLoggedIn, sessionId, inboxId } = store.getState().user;
  if (isLoggedIn && sessionId && inboxId) return openMessage(store, notif, { sessionId, inboxId });
  if (notificationId) await localNotifications.cancel(notificationId);
}

type Open = (notification: NotificationRecord, isConnected?: boolean) => void;

/** Opens the notification that was tapped while the app was in the background, unless another has taken its place. */
async function resume({ dispatch, getState }: StoreAccess, open: Open): Promise<void> {
  const scheduled = NotificationService.getScheduledNotification();
  if (!scheduled) return;
  const isCurrent = () => NotificationService.getScheduledNotification() === scheduled;
  for (let attempt = 1; attempt <= ATTEMPTS && isCurrent(); attempt += 1) {
    const { user, inbox } = getState();
    if (!user.isLoggedIn || !user.sessionId || !user.inboxId) break;
    try {
      await dispatch(fetchMessageHeaders(user.sessionId, user.inboxId, inbox.lastFetchInboxTime));
      if (isCurrent()) open(scheduled.notification, true);
      break;
    } catch {
      if (attempt === ATTEMPTS && isCurrent()) open(scheduled.notification);
      else await sleep(RETRY_AFTER);
    }
  }
  if (isCurrent()) NotificationService.clearScheduledNotification();
}

/** Follows the member's taps on notifications, that which started the app first. */
export function followTaps(store: StoreAccess, onTapped: () => void): () => void {
  const open: Open = (notification, isConnected) => {
    onTapped();
    openNotification(store, notification, isConnected).catch((error: unknown) =>
      logFailure('open a notification', error),
    );
  };
  const openFirst = async () => {
    const first = await NotificationService.getInitialNotification();
    // The state does not know yet whether there is a network.
    if (first) open(first, await connectivity.isOnline());
  };
  openFirst().catch((error: unknown) => logFailure('the notification that started the app', error));
  return NotificationService.attachOnNotification((notification) => {
    if (!notification.userInteraction) return;
    NotificationService.clearScheduledNotification();
    if (lifecycle.phase() !== 'background') open(notification);
    else NotificationService.scheduleNotification(notification, () => void resume(store, open));
  });
}
