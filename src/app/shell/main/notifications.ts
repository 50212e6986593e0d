import { DrawerActions, StackActions } from '@react-navigation/native';

import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import type { NotificationState } from '#/store/slices/notification';

import { type MainAccess, openPage, positionOf, switchTab, tabAt } from './mainAccess';

const isCoupon = ({ notif }: NotificationState): boolean => notif.referenceType === 'COUPON';

function openInbox(access: MainAccess): void {
  if (R.Layout.showInboxOnTopBar) openPage(access)('InboxScreen');
  else switchTab(positionOf('INBOX'));
}

/** The app began with this notification, and the first tab cannot be the one it belongs to: there is none. */
export function openStartNotification(access: MainAccess): void {
  const { notification } = access.getState();
  if (!notification.openedFromTray) return;
  if (isCoupon(notification) && positionOf('COUPON') === undefined) openPage(access)('CouponScreen');
  if (!notification.notif.referenceType && R.Layout.showInboxOnTopBar) openPage(access)('InboxScreen');
}

/** Whether the member has just tapped a notification, so that the screens have to follow it. */
export function isNewlyTapped(before: NotificationState, now: NotificationState): boolean {
  if (!now.openedFromTray) return false;
  return now.notif.id === undefined || now.notif.id !== before.notif.id;
}

/**
 * Brings the member to where the notification's coupon or message is; the screen there opens the item itself.
 */
export function followNotification(access: MainAccess): void {
  const { navigation, currentTab, getState } = access;
  const { notification } = getState();
  const inFront = NavigationService.getArrayCurrentRouteState().at(-1);
  // It shows the coupon by itself.
  if (inFront === 'CouponScreen') return;

  const isInInbox = inFront === 'MainInbox' || inFront === 'DetailInbox';
  const isCovered = !navigation.isFocused();
  if (isCovered && (isCoupon(notification) || !isInInbox)) navigation.dispatch(StackActions.popToTop());

  if (isCoupon(notification)) {
    if (positionOf('COUPON') === undefined) openPage(access)('CouponScreen');
    else if (tabAt(currentTab()) !== 'COUPON') switchTab(positionOf('COUPON'));
  } else if (!notification.notif.referenceType) openInbox(access);
  // The close command, not the toggle: the shell closes the drawer too, and a second toggle would open it
  // again.
  navigation.dispatch(DrawerActions.closeDrawer());
}
