import { type CouponUse, type Redemption, redemptionFailureKey } from '#/action/coupons/redemption';
import { getQuarvelDomain } from '#/action/stores/storeActions';
import type { MainNavigation } from '#/app/gate/shell';
import { Toast } from '#/core/handles/toast';
import { tapServicePage } from '#/core/navigation/commonPages';
import { R } from '#/resource/registry';
import { entryOf } from '#/store/selectors/membership';
import type { StoreAccess } from '#/store/thunk';

import { backToCoupons } from './backToCoupons';
import type { ListedCoupon } from './coupons';

/** For the member to read why the coupon could not be used. */
const READING_TIME = 1000;

interface TapHost extends Pick<StoreAccess, 'getState'> {
  rootNavigation: MainNavigation;
  redeem: (use: CouponUse) => Promise<Redemption>;
  /** Called before the page opens. The returned function is called after it has closed. */
  expectUse: (item: ListedCoupon, accountId: string) => () => Promise<void>;
}

/** Closes the tap service's page and the pages over it, unless the member has already left it. */
function closeWebPage({ rootNavigation }: TapHost): void {
  if (rootNavigation.getState().routes.some(({ name }) => name === 'WebPage')) backToCoupons(rootNavigation);
}

/** Opens the web page on which members use the coupon: they tap a device of the store, or scan the store's code. */
export async function openTapService(host: TapHost, item: ListedCoupon): Promise<void> {
  const { rootNavigation } = host;
  const entry = entryOf(host.getState(), item.accountId);
  if (!entry) return;
  const [accountId, retailerId] = [entry.account.id, entry.retailer.id];
  const url = await getQuarvelDomain(retailerId).catch(() => undefined);
  if (url === undefined) return;
  if (!url) return Toast.tell('error_no_url');

  const onClosed = host.expectUse(item, accountId);
  /** After the scan of a store's code, the app itself uses the coupon. */
  const redeemAt = async (couponId: string, distributionId?: string, claimId?: string, storeId?: string) => {
    const redemption = await host.redeem({
      couponId,
      title: item.coupon.title,
      distributionId,
      claimId,
      storeId,
      accountId,
    });
    if (redemption.kind === 'used') return closeWebPage(host);
    Toast.tell(redemptionFailureKey(redemption));
    setTimeout(() => closeWebPage(host), READING_TIME);
  };

  const page = await tapServicePage(R.I18n.t('title_quarvel_by_coupon'), {
    url,
    command: R.Constants.webviewQuarvelUseCouponCmd,
    cookies: {
      retailerId,
      accountId,
      couponId: item.couponId,
      distributionId: item.distributionId || undefined,
      claimId: item.claimId || undefined,
    },
  });
  rootNavigation.navigate('WebPage', {
    ...page,
    callback: onClosed,
    redeemCoupon: (...ids) => void redeemAt(...ids),
  });
}
