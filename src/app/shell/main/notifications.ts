import { StackActions } from '@react-navigation/native';

import { NavigationService } from '#/core/navigation/NavigationService';
import { hasTab, switchTab, tabAt } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';
import type { NotificationState } from '#/store/slices/notification';

import { type MainAccess, openPage } from './mainAccess';

const isCoupon = ({ notif }: NotificationState): boolean => notif.referenceType === 'COUPON';

function openInbox(access: MainAccess): void {
  if (R.Layout.showInboxOnTopBar) openPage(access)('InboxScreen');
  else switchTab('INBOX');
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
    if (!hasTab('COUPON')) openPage(access)('CouponScreen');
    else if (tabAt(currentTab()) !== 'COUPON') switchTab('COUPON');
  } else if (!notification.notif.referenceType) openInbox(access);
}
