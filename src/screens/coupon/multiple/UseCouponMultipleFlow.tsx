/*
 * Runs a small stack of screens in which the member picks a quantity and then redeems one coupon
 * that many times in a single request. The screens and the flow share one mutable usage record
 * through a context, and its redeemCoupon starts the request with whatever the record holds at
 * that moment. A ref blocks a second request, while the busy state only draws the cover. After the
 * answer, the flow either closes or becomes usable again.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { redemptionFailureKey, wantedUse } from '#/action/coupons/redemption';
import { type CouponMultipleUsage, CouponMultipleUsageContext } from '#/app/gate/appContexts';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import { Toast } from '#/core/handles/toast';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { BusyCover } from '#/uikit/progress/BusyCover';

import { backToCoupons } from '../backToCoupons';
import { CouponQuantitySelectionView } from './CouponQuantitySelectionView';

/** Lets the coupon screens finish drawing before the flow closes over them. */
const CLOSING_TIME = 100;

const screens = (): Screens => ({
  ScanQR: { initialParams: { mode: 'SEARCH_STORE', navTitle: R.I18n.t('scan_qr_code') } },
  QuantitySelection: { screen: CouponQuantitySelectionView },
});

/** Uses one coupon several times at once. */
export function UseCouponMultipleFlow({ route, navigation }: StackScreenProps<Routes, 'UseCouponMultipleFlow'>) {
  const { coupon, redeemCouponAction } = route.params;
  const [isBusy, setBusy] = useState(false);
  const isRedeeming = useRef(false);
  const [pages] = useState(screens);

  // Runs after success and failure alike. When the page has lost focus, it stays open, so both the
  // ref and the cover must be reset.
  const end = () => {
    // The button stays covered while the page closes.
    if (navigation.isFocused()) return backToCoupons(navigation);
    // The member has opened another page meanwhile, and may come back.
    isRedeeming.current = false;
    setBusy(false);
  };

  const redeem = async ({ quantity, storeId }: CouponMultipleUsage) => {
    // The usage record keeps the redeem function of the first render, where isBusy is false for
    // good. Only the ref shows it that a request is running.
    if (quantity === 0 || isRedeeming.current) return;
    isRedeeming.current = true;
    setBusy(true);
    const use = wantedUse(coupon);
    // A store in the record wins over the one from wantedUse, which fills in only for null or
    // undefined.
    const redemption = await redeemCouponAction({ ...use, quantity, storeId: storeId ?? use.storeId });
    if (redemption.kind !== 'used') Toast.tell(redemptionFailureKey(redemption));
    setTimeout(end, CLOSING_TIME);
  };
  // Created once, so the screens keep the same object, and a quantity written to it reaches redeem
  // without a new render.
  const [usage] = useState<CouponMultipleUsage>(() => {
    const record: CouponMultipleUsage = { coupon, quantity: 0, redeemCoupon: () => void redeem(record) };
    return record;
  });

  return (
    <View style={styles.flow}>
      <CouponMultipleUsageContext value={usage}>
        <ScreenStack
          screens={pages}
          initialRouteName={R.Constants.enableScanQRForMultipleUsageCoupon ? 'ScanQR' : 'QuantitySelection'}
        />
      </CouponMultipleUsageContext>
      {isBusy && <BusyCover label={R.I18n.t('in_processing')} color={R.Colors.grey} dimming={0.35} />}
    </View>
  );
}

const styles = StyleSheet.create({
  flow: { flex: 1 },
});
