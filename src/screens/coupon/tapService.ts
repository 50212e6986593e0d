import { StackActions } from '@react-navigation/native';

import { getQuarvelDomain } from '#/action/booking';
import { redemptionFailureKey, refetchCoupons } from '#/action/coupons/redemption';
import { selectedRetailerId } from '#/action/required';
import { Cookie } from '#/core/cookie';
import { R } from '#/resource/registry';

import { before, recordSince, redeemAtDesk, showRecord } from './afterUse';
import type { ListedCoupon } from './coupons';
import { type Desk, isOnline } from './desk';

const READING_TIME = 1000;

/** Closes the tap service's page, and what it has opened, if the member has not left it. */
function closeWebPage({ rootNavigation }: Desk): void {
  const { routes } = rootNavigation.getState();
  if (!routes.some(({ name }) => name === 'WebPage')) return;
  const isPage = routes.some(({ name }) => name === 'CouponScreen');
  rootNavigation.dispatch(isPage ? StackActions.popTo('CouponScreen') : StackActions.popToTop());
}

/** Uses a coupon on the page where members tap a store's device, or after a scan of the store's code there. */
export async function openTapService(desk: Desk, item: ListedCoupon): Promise<void> {
  if (!isOnline(desk)) return;
  const { user, store } = desk.getState();
  const retailerId = selectedRetailerId({ store });
  const accountId = item.accountId || user.currentAccountId;
  if (!retailerId || !accountId) return;
  const url = await getQuarvelDomain(retailerId).catch(() => undefined);
  if (url === undefined) return;
  if (!url) return desk.ninjaCallback('error_no_url');

  const since = before(desk, item);
  /** The page has closed, and only the platform knows what happened on it. */
  const closed = async () => {
    if (!(await desk.dispatch(refetchCoupons({ accountId })))) return;
    const record = recordSince(since, item);
    if (record) showRecord(desk, since.page, record);
  };
  /** A store's code was scanned: the app itself uses the coupon there. */
  const redeemAt = async (couponId: string, distributionId?: string, claimId?: string, storeId?: string) => {
    const redemption = await redeemAtDesk(desk, { couponId, distributionId, claimId, storeId, accountId });
    if (redemption.kind === 'used') return closeWebPage(desk);
    desk.ninjaCallback(redemptionFailureKey(redemption));
    setTimeout(() => closeWebPage(desk), READING_TIME);
  };

  // The page gets its own afterwards.
  await Cookie.clear().catch(() => undefined);
  desk.rootNavigation.navigate('WebPage', {
    url,
    useTopBar: true,
    topBarTitle: R.Layout.useQuarvelTitle ? R.I18n.t('title_quarvel_by_coupon') : '',
    scrollEnabled: false,
    goBackToRoot: false,
    callback: closed,
    cookies: {
      ...R.Constants.quarvelCookies,
      retailerId,
      accountId,
      couponId: item.couponId,
      distributionId: item.distributionId || undefined,
      claimId: item.claimId || undefined,
    },
    command: R.Constants.webviewQuarvelUseCouponCmd,
    redeemCoupon: (...ids) => void redeemAt(...ids),
  });
}
