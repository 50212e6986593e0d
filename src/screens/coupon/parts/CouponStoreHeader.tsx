import { R } from '#/resource/registry';
import { StoreHeader } from '#/uikit/page/StoreHeader';

import type { CouponStore } from '../coupons';

/** The store whose coupons are shown, in editions that list coupons by store. */
export function CouponStoreHeader({ store }: { store?: CouponStore }) {
  if (!R.Layout.couponStoreList || !store) return null;
  const backgroundColor = R.Colors.couponNavigatorBackground ?? R.Colors.background;
  return <StoreHeader title={store.name || store.namePublic} logo={store.logoUrl} style={{ backgroundColor }} />;
}
