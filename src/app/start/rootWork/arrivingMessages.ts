import { fetchAllCoupons, fetchCouponSummary } from '#/action/coupons/couponActions';
import { fetchMessageHeaders } from '#/action/inbox/inboxActions';
import { eventListener } from '#/core/events/appEvents';
import { NavigationService } from '#/core/navigation/NavigationService';
import { tabAt } from '#/core/navigation/tabs';
import { NOTIFICATION_CHANNEL, NotificationService } from '#/core/notifications/NotificationService';
import { isSafeWay } from '#/core/utils/links';
import { os } from '#/platform/os';
import { push } from '#/platform/push';
import type { PushMessage } from '#/platform/push.types';
import { R } from '#/resource/registry';
import { logFailure, type StoreAccess } from '#/store/thunk';

/** How long the animation for new points runs without notifications. */
const CELEBRATION = 1500;

/** Fetches the list only if the member is looking at it. Otherwise the badge is enough. */
function refreshCoupons({ dispatch }: StoreAccess): Promise<unknown> {
  const isTabInFront = tabAt(NavigationService.getCurrentTabState()?.index) === 'COUPON';
  const isScreenOpen = NavigationService.getArrayCurrentRouteState().includes('CouponScreen');
  const showsList = isTabInFront ? !R.Constants.enableFavoriteStore : isScreenOpen;
  return showsList ? dispatch(fetchAllCoupons({ fetchCouponAllAccount: true })) : dispatch(fetchCouponSummary());
}

async function refresh(store: StoreAccess, { data }: PushMessage): Promise<void> {
  const { user, inbox } = store.getState();
  const { accounts, inboxId, sessionId } = user;
  if (data?.referenceType === 'COUPON') {
    if (accounts?.length) await refreshCoupons(store);
  } else if (sessionId && inboxId) {
    await store.dispatch(fetchMessageHeaders(sessionId, inboxId, inbox.lastFetchInboxTime));
  }
}

function show(store: StoreAccess, message: PushMessage): void {
  const { isLoggedIn, sessionId } = store.getState().user;
  if (!isLoggedIn || !sessionId) return;
  refresh(store, message).catch((error: unknown) => logFailure('refresh after a push', error));
  const { notification, data = {} } = message;
  // A push without a text only tells the app that there is something new.
  if (!notification?.title && !notification?.body) return;
  const { title = '', body = '', image = '' } = notification;
  NotificationService.displayNotification({
    // iOS needs a 32-bit number. Elsewhere the system chooses the id.
    id: os.branch === 'ios' ? String(Date.now() | 0) : undefined,
    channelId: NOTIFICATION_CHANNEL.id,
    color: R.Colors.notifyIcon || '#ffffff',
    title,
    body,
    image: isSafeWay(image) ? image : undefined,
    data,
  }).catch((error: unknown) => logFailure('show a push', error));
}

/** Shows messages that arrive while the app is in front. While the member earns points, they wait. */
export function showArrivingMessages(store: StoreAccess): () => void {
  const held: PushMessage[] = [];
  let isHolding = false;

  const stop = push.onMessage((message) => {
    if (isHolding) held.push(message);
    else show(store, message);
  });
  const listener = eventListener.addEventListener('EARN_POINT_THREAD', ({ status }) => {
    isHolding = status !== 'free';
    if (status === 'animation') {
      setTimeout(() => eventListener.emitEvent('EARN_POINT_THREAD', { status: 'free' }), CELEBRATION);
    }
    if (!isHolding) for (const message of held.splice(0)) show(store, message);
  });
  return () => {
    stop();
    eventListener.removeEventListener(listener);
  };
}
