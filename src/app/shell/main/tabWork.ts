import { CommonActions, StackActions } from '@react-navigation/native';

import { fetchCMSContentOrThrow } from '#/action/cms/cmsActions';
import { getSessionInfo } from '#/action/session/sessionInfo';
import { fetchProductAndSubscription } from '#/action/subscriptions/subscriptionActions';
import { NavigationService } from '#/core/navigation/NavigationService';
import { positionOf, tabAt } from '#/core/navigation/tabs';
import { Database } from '#/database/Database';
import { couponLook } from '#/resource/couponLook';
import type { TabKey } from '#/resource/enums';
import { R } from '#/resource/registry';
import { firstAccountId } from '#/store/selectors/membership';

import { refreshCouponList, refreshRewards } from './coupons';
import type { MainAccess } from './mainAccess';
import type { SessionPoll } from './sessionPoll';
import { depthOf, pageOf, type TabStack } from './topBar';

/** Members wait for their points on these tabs. */
export const isPolled = (tab: TabKey | undefined) => tab === 'POINT' || tab === 'HOME';

/**
 * Polls the session while the first page of the point or home tab is in front. On other tabs, a page above them may have
 * started the polling. This leaves that running.
 */
export function pollForTab(poll: SessionPoll, tab: TabKey | undefined, stack: TabStack | undefined): void {
  if (!isPolled(tab)) return;
  if (depthOf(stack) > 0) poll.stop();
  else if (!poll.isRunning) poll.start();
}

/** Runs when a page inside the tab has opened or closed. Back on the first page, the member may have earned points. */
export function pollForPage(poll: SessionPoll, tab: TabKey | undefined, stack: TabStack | undefined): void {
  if (!isPolled(tab)) return;
  if (depthOf(stack) > 0) poll.stop();
  else poll.start();
}

/** Dispatches an action to this stack, even if another tab is in front. */
function inStack(
  stack: TabStack | undefined,
  action: CommonActions.Action | ReturnType<typeof StackActions.popToTop>,
): void {
  const { navigationRef, ready } = NavigationService;
  if (depthOf(stack) > 0) ready(() => navigationRef.dispatch({ ...action, target: stack?.key }));
}

interface CouponPage {
  id?: string;
  accountId?: string;
  couponId?: string;
  storeInfo?: { id?: string };
}

/** In editions where each store has its own coupons, this fetches those of the store on the page. */
async function refreshCouponTab(access: MainAccess, stack: TabStack | undefined): Promise<void> {
  const page = couponLook().refreshesShownStore ? pageOf(stack) : undefined;
  const item = (page?.parameters.item ?? {}) as CouponPage;
  const accountId = item.accountId || (firstAccountId(access.getState()) ?? '');
  if (page?.name === 'CouponList') {
    await refreshCouponList(access, { fetchCouponByStore: { accountId, storeId: item.id ?? '' } });
  } else if (page?.name === 'CouponDetail') {
    const storeId = item.storeInfo?.id ?? '';
    await refreshCouponList(access, { fetchCouponByStore: { accountId, storeId } });
    const isGone = Database.checkUnavailableCouponClaim(item.couponId ?? '', storeId);
    if (isGone) inStack(stack, { ...CommonActions.goBack(), source: stack?.routes.at(-1)?.key });
  } else await refreshCouponList(access);
}

async function refreshCampaigns({ dispatch, getState }: MainAccess): Promise<void> {
  const { isLoggedIn, accessOnlineShopInfo: guest } = getState().user;
  const isGuest = Boolean(guest.retailerId && guest.accountId);
  if (!isLoggedIn && !isGuest) return;
  await dispatch(fetchCMSContentOrThrow(R.Constants.cmsSectionKey, null, isGuest ? guest : undefined));
}

/** Fetches the data of the tab in front. */
export function refreshTab(access: MainAccess, position: number, stack: TabStack | undefined): Promise<unknown> {
  const tab = tabAt(position);
  const work: Promise<unknown>[] = [];
  if (tab === 'CMS') work.push(refreshCampaigns(access));
  if (access.getState().user.isLoggedIn) {
    if (tab === 'COUPON') work.push(refreshCouponTab(access, stack));
    if (tab === 'REWARD') work.push(refreshRewards(access));
    if (tab === 'MEMBER_CARD') work.push(access.dispatch(getSessionInfo()));
    // The tab of the member cards fetches them itself.
    else if (position === R.Enums.SUBSCRIPTION_TAB_POSITION) work.push(refreshMemberCards(access));
  }
  return Promise.all(work);
}

export function refreshMemberCards({ dispatch }: MainAccess): Promise<unknown> {
  return dispatch(fetchProductAndSubscription());
}

/** Handles a second press on a tab, and the effect of a press on another tab. */
export function onTabPressed(
  pressed: string,
  inFront: TabKey | undefined,
  stackOf: (tab: TabKey) => TabStack | undefined,
): void {
  if (pressed === 'COUPON' && inFront === 'COUPON') inStack(stackOf('COUPON'), CommonActions.goBack());
  // Both tabs show the same shop, which only has one order at a time.
  if (pressed === 'ONLINE_SHOP') inStack(stackOf('TAKEOUT'), StackActions.popToTop());
}

interface Member {
  isLoggedIn: boolean;
  isDataRegistered: boolean;
  accounts?: readonly unknown[];
}

/** True if a stack inside the tab can go back. */
function hasPageToLeave(stack: TabStack | undefined): boolean {
  if (!stack) return false;
  const isPage = depthOf(stack) > 0 && stack.type !== 'tab';
  return isPage || hasPageToLeave(stack.routes[depthOf(stack)]?.state);
}

/** Position of the tab that the phone's back button opens. Undefined if something else handles the press. */
export function tabBehind(currentTab: number, stack: TabStack | undefined, member: Member): number | undefined {
  if (hasPageToLeave(stack)) return undefined;
  const isMember = member.isLoggedIn && member.isDataRegistered && Boolean(member.accounts?.length);
  const target = positionOf(isMember ? 'DEFAULT' : 'DEFAULT_NOT_LOGIN');
  return target === currentTab ? undefined : target;
}
