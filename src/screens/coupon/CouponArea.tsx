/*
 * Builds one coupon stack: the screens, the popup over them and the `CouponController` that both
 * share. The controller reaches the screens through `CouponsContext` together with the fetched
 * lists, while the popup listens to the controller directly. `ScreenStack` hands its navigation
 * back through `controller.onStack`, and until that has happened the controller's own navigation
 * calls do nothing. Confirming or closing the popup goes back to the controller, whose changed
 * view redraws it.
 */
import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useMemo, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import type { RouteName } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import { CouponController, type CouponHost } from './CouponController';
import { CouponRedeemView } from './redeem/CouponRedeemView';
import { useCouponLists } from './useCouponLists';
import { useCouponNews } from './useCouponNews';
import { CouponsContext } from './useCoupons';

export interface CouponAreaProps extends CouponHost {
  /** The login gate lies over the screens, so they list nothing. */
  isGated?: boolean;
  /** The first page with its parameters. */
  initial?: { name: RouteName; params?: object };
}

const pages: Screens = {
  CouponStoreList: {},
  CouponList: {},
  ShoppingDiscountCouponList: {},
  CouponDetail: {},
  EmptyView: {},
  CouponFreeShoppingOrder: {},
};

/**
 * Called while drawing, so the colours are read from `R` at that time and not when the module
 * loads.
 */
const options = () => ({
  cardStyle: { backgroundColor: R.Colors.couponNavigatorBackground ?? R.Colors.background },
});

function CouponPopup({ controller }: { controller: CouponController }) {
  // `change` replaces the whole view but keeps the same `popup` object unless a new one is given,
  // so a mere change of segment does not redraw the popup.
  const popup = useSyncExternalStore(controller.subscribe, () => controller.view.popup);
  return (
    <CouponRedeemView
      visible={popup !== undefined}
      {...popup}
      onPerformRedeem={controller.confirmPopup}
      onClosePress={controller.closePopup}
    />
  );
}

interface CouponsProviderProps {
  controller: CouponController;
  isGated: boolean;
  children: ReactNode;
}

/** New coupons only draw what shows them again, not the whole stack. */
function CouponsProvider({ controller, isGated, children }: CouponsProviderProps) {
  const { data, history } = useCouponLists(isGated);
  // Without the memo, every drawing of the provider would make a new context value and redraw all
  // screens that read it.
  const coupons = useMemo(() => ({ controller, data, history }), [controller, data, history]);
  return <CouponsContext value={coupons}>{children}</CouponsContext>;
}

/** All coupon screens in one stack, and the popup over them. `CouponController` holds what they know and do. */
export function CouponArea({ isGated = false, initial, ...host }: CouponAreaProps) {
  const store = useAppStore();
  const controller = useLazyRef(() => new CouponController(store, host));
  useCouponNews(controller);
  // The popup must not stay open over another tab.
  useFocusEffect(useCallback(() => controller.closePopup, [controller]));

  // The initialiser runs once, so a later change of `initial` has no effect on the screens. Only
  // the entry of the first page is copied and given parameters; the shared `pages` stays
  // unchanged.
  const [screens] = useState<Screens>(() =>
    initial ? { ...pages, [initial.name]: { ...pages[initial.name], initialParams: initial.params } } : pages,
  );
  return (
    <View style={styles.area}>
      <CouponsProvider controller={controller} isGated={isGated}>
        <ScreenStack
          ref={controller.onStack}
          screens={screens}
          initialRouteName={initial?.name ?? (R.Layout.couponStoreList ? 'CouponStoreList' : 'CouponList')}
          options={options()}
        />
      </CouponsProvider>
      <CouponPopup controller={controller} />
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
