/*
 * Takes a typed code, has it validated, remembers the coupons it unlocks and opens the first of
 * them. The coupon is looked up in the member's loaded coupons, and a toast takes the place of the
 * detail screen when it is not among them.
 */
import { saveHumanCodeCoupon } from '#/action/coupons/couponActions';
import { validateHumanCode } from '#/action/coupons/couponInfos';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';

import type { CouponStore } from '../coupons';
import { HumanCodeSearchBar } from '../discount/HumanCodeSearchBar';
import { useCoupons } from '../useCoupons';

/** Unlocks a coupon by its code and opens it. */
export function CouponCodeSearch({ storeInfo }: { storeInfo?: CouponStore }) {
  const { data, controller } = useCoupons();
  const dispatch = useAppDispatch();

  const open = (couponIds: string[]) => {
    // Saved before the lookup, so the unlocked ids are kept even when the coupon cannot be opened
    // yet.
    dispatch(saveHumanCodeCoupon(couponIds));
    // The index counts in the member's whole coupon data, not in a filtered list. No match gives
    // -1, and the entry at -1 is undefined.
    const index = data.findIndex(({ couponId }) => couponId === couponIds[0]);
    const found = data[index];
    // The lists leave out coupons whose conditions are not met yet.
    if (!found) return Toast.tell('coupon_cannot_be_used');
    const item = { ...found, storeInfo };
    const { segmentMode } = controller.view;
    controller.rootNavigation.navigate('HumanCodeCouponView', {
      initialName: 'detail',
      initialParams: { item, index, segmentMode },
    });
  };
  const search = (code?: string) => {
    if (!code) return;
    validateHumanCode({ code, storeId: storeInfo?.id, success: open, failed: Toast.tell });
  };
  return (
    <HumanCodeSearchBar
      enabled={couponLook().hasCodeSearch}
      style={{ backgroundColor: R.Colors.searchCouponCodeView }}
      inputTextStyle={{ color: R.Colors.searchCouponCodeText }}
      onSearchPress={search}
    />
  );
}
