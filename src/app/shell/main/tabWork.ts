import { CommonActions, StackActions } from '@react-navigation/native';

import { fetchCMSContent } from '#/action/cms/cmsActions';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { fetchProductAndSubscription } from '#/action/subscriptions/subscriptionActions';
import { NavigationService } from '#/core/navigation/NavigationService';
import { positionOf, tabAt } from '#/core/navigation/tabs';
import { Database } from '#/database/Database';
import { couponLook } from '#/resource/couponLook';
import type { TabKey } from '#/resource/enums';
import { R } from '#/resource/registry';

import { refreshCouponList, refreshRewards } from './coupons';
import type { MainAccess } from './mainAccess';
import type { MessagePoll } from './messagePoll';
import type { SessionPoll } from './sessionPoll';
import { depthOf, pageOf, type TabStack } from './topBar';

/** Where members wait for their points. */
export const isPolled = (tab: TabKey | undefined) => tab === 'POINT' || tab === 'HOME';

/** The session is asked for while the first page of the point or home tab is in front. */
export function pollForTab(poll: SessionPoll, tab: TabKey | undefined, stack: TabStack | undefined): void {
  if (!isPolled(tab) || depthOf(stack) > 0) poll.stop();
  else if (!poll.isRunning) poll.start();
}

/** A page of the tab has opened or closed: whoever comes back to the first one may have earned points. */
export function pollForPage(poll: SessionPoll, tab: TabKey | undefined, stack: TabStack | undefined): void {
  if (!isPolled(tab)) return;
  if (depthOf(stack) > 0) poll.stop();
  else poll.start();
}

/** Addresses an action to one stack, whatever is in front. */
function inStack(
  stack: TabStack | undefined,
  action: CommonActions.Action | ReturnType<typeof StackActions.popToTop>,
): void {
  const { navigationRef, ready } = NavigationService;
  if (depthOf(stack) > 0) ready(() => navigationRef.dispatch({ ...action, target: stack?.key }));
}

interface CouponPage {
  id?: string;
  couponId?: string;
  storeInfo?: { id?: string };
}

/** In editions where each store has its own coupons, those of the store that the tab shows. */
async function refreshCouponTab(access: MainAccess, stack: TabStack | undefined): Promise<void> {
  const page = couponLook().refreshesShownStore ? pageOf(stack) : undefined;
  const item = (page?.parameters.item ?? {}) as CouponPage;
  const accountId = access.getState().user.accounts?.[0]?.account.id ?? '';
  if (page?.name === 'CouponList') {
    await refreshCouponList(access, { fetchCouponByStore: { accountId, storeId: item.id ?? '' } });
  } else if (page?.name === 'CouponDetail') {
    const storeId = item.storeInfo?.id ?? '';
    await refreshCouponList(access, { fetchCouponByStore: { accountId, storeId } });
    const isGone = Database.checkUnavailableCouponClaim(item.couponId ?? '', storeId);
    if (isGone) inStack(stack, { ...CommonActions.goBack(), source: stack?.routes.at(-1)?.key });
  } else await refreshCouponList(access);
}

function refreshCampaigns({ dispatch, getState }: MainAccess): void {
  const { isLoggedIn, accessOnlineShopInfo: guest } = getState().user;
  const isGuest = Boolean(guest.retailerId && guest.accountId);
  if (!isLoggedIn && !isGuest) return;
  dispatch(fetchCMSContent(R.Constants.cmsSectionKey, null, isGuest ? guest : undefined)).catch(() => undefined);
}

/** Fetches what the tab that comes to the front shows. */
export function refreshTab(
  access: MainAccess,
  messages: MessagePoll,
  position: number,
  stack: TabStack | undefined,
): void {
  const tab = tabAt(position);
  if (tab === 'CMS') refreshCampaigns(access);
  if (!access.getState().user.isLoggedIn) return;
  if (tab === 'INBOX') void messages.fetch();
  if (tab === 'COUPON') void refreshCouponTab(access, stack);
  if (tab === 'REWARD') refreshRewards(access);
  if (tab === 'MEMBER_CARD') access.dispatch(getSessionInfo()).catch(() => undefined);
  // The tab of the member cards fetches them itself.
  if (position === R.Enums.SUBSCRIPTION_TAB_POSITION && tab !== 'MEMBER_CARD') refreshMemberCards(access);
}

export function refreshMemberCards({ dispatch }: MainAccess): void {
  dispatch(fetchProductAndSubscription()).catch(() => undefined);
}

/** A second press on a tab, and what a press on one tab means for another. */
export function onTabPressed(
  pressed: string,
  inFront: TabKey | undefined,
  stackOf: (tab: TabKey) => TabStack | undefined,
): void {
  if (pressed === 'COUPON' && inFront === 'COUPON') inStack(stackOf('COUPON'), CommonActions.goBack());
  // Both hold the same shop, which knows one order at a time.
  if (pressed === 'ONLINE_SHOP') inStack(stackOf('TAKEOUT'), StackActions.popToTop());
}

interface Member {
  isLoggedIn: boolean;
  isDataRegistered: boolean;
  accounts?: readonly unknown[];
}

/** Whether a navigator inside the tab still has a page to leave. */
function hasPageToLeave(stack: TabStack | undefined): boolean {
  if (!stack) return false;
  const isPage = depthOf(stack) > 0 && stack.type !== 'tab';
  return isPage || hasPageToLeave(stack.routes[depthOf(stack)]?.state);
}

/** The tab that the phone's back button leads to; nothing when the press is for somebody else. */
export function tabBehind(currentTab: number, stack: TabStack | undefined, member: Member): number | undefined {
  if (hasPageToLeave(stack)) return undefined;
  const isMember = member.isLoggedIn && member.isDataRegistered && Boolean(member.accounts?.length);
  const target = positionOf(isMember ? 'DEFAULT' : 'DEFAULT_NOT_LOGIN');
  return target === currentTab ? undefined : target;
}
