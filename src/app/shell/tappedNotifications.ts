import { fetchAllCoupons } from '#/action/coupons/couponActions';
import { mapToCouponInfos } from '#/action/coupons/couponInfos';
import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import type { MainScreenHandle } from '#/app/gate/shell';
import { NavigationService } from '#/core/navigation/NavigationService';
import { setOperation } from '#/core/navigation/pendingOperation';
import type { Routes } from '#/core/navigation/routes';
import { hasTab, switchTab } from '#/core/navigation/tabs';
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
import { R } from '#/resource/registry';
import { pagesTo } from '#/screens/coupon/pagesTo';
import { ActionOnMessageAction, OpenedFromTrayAction } from '#/store/actionTypes';
import { listFavoriteStoreSelector } from '#/store/selectors/storeSelectors';
import { logFailure, type StoreAccess } from '#/store/thunk';

import { arrive } from './arrivals';
import type { LinkAccess } from './linkAccess';

/*
 * From the tap on a notification to its coupon or message:
 * 1. `followTaps` hears of the tap.
 * 2. `receiveTap` fetches what the notification leads to.
 * 3. `arrive` keeps it until the shell is there. `Deeplink` of the shell then follows it.
 * 4. `openNotification` opens the coupon or message.
 *
 * If the phone reports the tap while the app is still in the background, `resume` does the second step later.
 */

const ATTEMPTS = 3;
const RETRY_AFTER = 1000;

function handOver({ dispatch }: StoreAccess, notif: ParsedNotification): void {
  // The start chooses its first tab by this flag. Member cards in use, coupons and orders close when they see it.
  dispatch(OpenedFromTrayAction.of({ openedFromTray: true, notif }));
  arrive({ kind: 'notification', notif });
}

async function receiveCoupon(store: StoreAccess, notif: ParsedNotification, couponId: string): Promise<void> {
  if (!Database.getCouponById(couponId)) {
    if (!store.getState().user.accounts) return;
    await store.dispatch(fetchAllCoupons({ fetchCouponAllAccount: true }));
  }
  handOver(store, notif);
}

async function receiveMessage(
  store: StoreAccess,
  notif: ParsedNotification,
  { sessionId, inboxId }: { sessionId: string; inboxId: string },
): Promise<void> {
  const find = () => Database.getMessageById(notif.messageId ?? '');
  if (!find()) {
    const { lastFetchInboxTime } = store.getState().inbox;
    await store.dispatch(fetchMessageHeaders(sessionId, inboxId, lastFetchInboxTime)).catch(() => undefined);
  }
  // A message that was read on another phone is not news. One that is still missing may come later.
  if (!find()?.readMark) handOver(store, notif);
}

/** Fetches what the notification leads to, then hands it to the shell. Offline, the stored data have to do. */
export async function receiveTap(
  store: StoreAccess,
  notification: NotificationRecord,
  isConnected = store.getState().connection.isConnected,
): Promise<void> {
  const notif = NotificationService.parseNotification(notification);
  const { messageId, notificationId, referenceId, referenceType } = notif;
  if (!isConnected || !(messageId || referenceId || referenceType)) return handOver(store, notif);
  if (referenceId && referenceType === 'COUPON') return receiveCoupon(store, notif, referenceId);
  const { isLoggedIn, sessionId, inboxId } = store.getState().user;
  if (isLoggedIn && sessionId && inboxId) return receiveMessage(store, notif, { sessionId, inboxId });
  if (notificationId) await localNotifications.cancel(notificationId);
}

type Receive = (notification: NotificationRecord, isConnected?: boolean) => void;

/** For a tap that brought the app back from the background. A newer tap replaces it. */
async function resume({ dispatch, getState }: StoreAccess, receive: Receive): Promise<void> {
  const scheduled = NotificationService.getScheduledNotification();
  if (!scheduled) return;
  const isCurrent = () => NotificationService.getScheduledNotification() === scheduled;
  for (let attempt = 1; attempt <= ATTEMPTS && isCurrent(); attempt += 1) {
    const { user, inbox } = getState();
    if (!user.isLoggedIn || !user.sessionId || !user.inboxId) break;
    try {
      await dispatch(fetchMessageHeaders(user.sessionId, user.inboxId, inbox.lastFetchInboxTime));
      if (isCurrent()) receive(scheduled.notification, true);
      break;
    } catch {
      if (attempt === ATTEMPTS && isCurrent()) receive(scheduled.notification);
      else await sleep(RETRY_AFTER);
    }
  }
  if (isCurrent()) NotificationService.clearScheduledNotification();
}

/** Follows the member's taps on notifications, also the tap that started the app. */
export function followTaps(store: StoreAccess, onTapped: () => void): () => void {
  const receive: Receive = (notification, isConnected) => {
    onTapped();
    receiveTap(store, notification, isConnected).catch((error: unknown) => logFailure('open a notification', error));
  };
  const receiveFirst = async () => {
    const first = await NotificationService.getInitialNotification();
    // The state does not know yet whether there is a network.
    if (first) receive(first, await connectivity.isOnline());
  };
  receiveFirst().catch((error: unknown) => logFailure('the notification that started the app', error));
  return NotificationService.attachOnNotification((notification) => {
    if (!notification.userInteraction) return;
    NotificationService.clearScheduledNotification();
    if (lifecycle.phase() !== 'background') receive(notification);
    else NotificationService.scheduleNotification(notification, () => void resume(store, receive));
  });
}

function openCoupon(main: MainScreenHandle, { getState }: StoreAccess, couponId: string | undefined): void {
  const row = Database.watchCoupons()
    .read()
    .find(({ coupon }) => coupon?.id === couponId);
  const [item] = mapToCouponInfos(row && [row], R.Constants.blacklistCouponList);
  // Without the coupon, its list opens.
  const pages = item && { state: { routes: pagesTo(item, listFavoriteStoreSelector(getState())) } };
  main.comeToFront();
  if (hasTab('COUPON')) switchTab('COUPON', pages);
  else NavigationService.navigate('CouponScreen', pages);
}

function openInbox(main: MainScreenHandle, page: Routes['INBOX']): void {
  if (R.Layout.showInboxOnTopBar) {
    main.comeToFront('InboxScreen');
    NavigationService.navigate('InboxScreen', page);
  } else {
    main.comeToFront();
    switchTab('INBOX', page);
  }
}

function openMessage(main: MainScreenHandle, { dispatch }: StoreAccess, messageId: string | undefined): void {
  const message = Database.getMessageById(messageId ?? '');
  if (!message || message.deleted || message.deletedLocal) {
    // The message may come after its notification. The list then opens it.
    openInbox(main, { screen: 'MainInbox', params: { awaited: messageId }, pop: true });
    return;
  }
  const { id, fromId } = message;
  dispatch(ActionOnMessageAction.of({ id, perform: 'READ' }));
  const title = Database.getSenderByFromId(fromId)?.fromName ?? '';
  openInbox(main, { screen: 'DetailInbox', params: { item: { id }, title }, initial: false });
}

/** Opens the coupon or message that a tapped notification leads to. */
export async function openNotification(notif: ParsedNotification, { store, mainScreen }: LinkAccess): Promise<void> {
  // Whatever closes because of the flag in the state has to close first.
  await sleep(0);
  const main = mainScreen();
  if (!store.getState().user.isLoggedIn) return;
  // The first-run pages have no main screen yet.
  if (!main) setOperation(() => arrive({ kind: 'notification', notif }));
  else if (notif.referenceType === 'COUPON') openCoupon(main, store, notif.referenceId);
  else if (!notif.referenceType) openMessage(main, store, notif.messageId);
  else main.comeToFront();
}
