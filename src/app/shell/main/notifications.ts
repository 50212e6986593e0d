import { StackActions } from '@react-navigation/native';

import { NavigationService } from '#/core/navigation/NavigationService';
import { hasTab, switchTab, tabAt } from '#/core/navigation/tabs';
import type { ParsedNotification } from '#/core/notifications/NotificationService';
import { R } from '#/resource/registry';

import { type MainAccess, openPage } from './mainAccess';

function openInbox(access: MainAccess): void {
  if (R.Layout.showInboxOnTopBar) openPage(access)('InboxScreen');
  else switchTab('INBOX');
}

/**
 * Brings the member to where the notification's coupon or message is. The screen there opens the item itself, and may
 * have done so already.
 */
export function followNotification(access: MainAccess, { referenceType }: ParsedNotification): void {
  const { navigation, currentTab } = access;
  const isCoupon = referenceType === 'COUPON';
  const inFront = NavigationService.getArrayCurrentRouteState().at(-1);
  // It shows the coupon by itself.
  if (inFront === 'CouponScreen') return;

  const isInInbox = inFront === 'MainInbox' || inFront === 'DetailInbox';
  const isCovered = !navigation.isFocused();
  if (isCovered && (isCoupon || !isInInbox)) navigation.dispatch(StackActions.popToTop());

  if (isCoupon) {
    if (!hasTab('COUPON')) openPage(access)('CouponScreen');
    else if (tabAt(currentTab()) !== 'COUPON') switchTab('COUPON');
  } else if (!referenceType) openInbox(access);
}
