import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { redemptionFailureKey } from '#/action/coupons/redemption';
import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack, type StackHandle } from '#/app/gate/ScreenStack';
import type { MainNavigation, NinjaCallback } from '#/app/gate/shell';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { RouteName } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import { redeemAtDesk } from './afterUse';
import { type Coupons, CouponsContext } from './coupons';
import type { Desk, DeskView } from './desk';
import { CouponRedeemView } from './redeem/CouponRedeemView';
import { orderViaApp, pressRedeem, showCode, showUseElsewhere } from './roads';
import { useCouponLists } from './useCouponLists';
import { useCouponNews } from './useCouponNews';

export interface CouponAreaProps {
  rootNavigation: MainNavigation;
  ninjaCallback: NinjaCallback;
  /** The login gate lies over it: nothing is listed. */
  isGated?: boolean;
  /** The first page, with what it gets. */
  initial?: { name: RouteName; params?: object };
  /** Closes the page around it. */
  close?: () => void;
}

type StackProps = Pick<CouponAreaProps, 'rootNavigation' | 'ninjaCallback'>;

const pages: Screens<StackProps> = {
  CouponStoreList: {},
  CouponList: {},
  ShoppingDiscountCouponList: {},
  CouponDetail: {},
  EmptyView: { passes: all },
  CouponFreeShoppingOrder: { passes: all },
};

const options = () => ({
  cardStyle: { backgroundColor: R.Colors.couponNavigatorBackground ?? R.Colors.background },
});

/** All coupon screens in a stack, with what they share: the lists, the segment in front, and the one road to each use. */
export function CouponArea({ isGated = false, initial, ...host }: CouponAreaProps) {
  const store = useAppStore();
  const [view, setView] = useState<DeskView>({ segmentMode: 0, isBehind: false });
  const stack = useRef<StackHandle>(null);

  // Answers come when the screen has been drawn anew: they meet what is there by then.
  const latest = useRef({ view, host });
  latest.current.host = host;
  const [desk] = useState((): Desk => ({
    dispatch: store.dispatch,
    getState: store.getState,
    get view() {
      return latest.current.view;
    },
    change(news) {
      latest.current.view = { ...latest.current.view, ...news };
      setView(latest.current.view);
    },
    get stack() {
      return stack.current;
    },
    get rootNavigation() {
      return latest.current.host.rootNavigation;
    },
    ninjaCallback: (key, values) => latest.current.host.ninjaCallback(key, values),
    close: host.close && (() => latest.current.host.close?.()),
  }));

  const { segmentMode, popup, lastUsed } = view;
  const { data, history } = useCouponLists(isGated);
  useCouponNews(desk, data);
  const closePopup = useCallback(() => desk.change({ popup: undefined }), [desk]);
  useFocusEffect(useCallback(() => closePopup, [closePopup]));

  const actions = useMemo(
    () =>
      ({
        updateSegmentMode: (mode: number) => desk.change({ segmentMode: mode }),
        pressRedeem: (...pressed) => pressRedeem(desk, ...pressed),
        orderViaApp: (...pressed) => orderViaApp(desk, ...pressed),
        showCode: (...pressed) => showCode(desk, ...pressed),
        redeemCoupon: (use) => redeemAtDesk(desk, use),
        refreshCoupon: (item) => showUseElsewhere(desk, item),
        ninjaCallback: desk.ninjaCallback,
      }) satisfies Partial<Coupons>,
    [desk],
  );
  const { rootNavigation, ninjaCallback } = host;
  const isCodeShown = popup?.showsCode ?? false;
  const coupons = useMemo<Coupons>(
    () => ({ ...actions, data, history, lastUsed, segmentMode, isCodeShown, rootNavigation }),
    [actions, data, history, lastUsed, segmentMode, isCodeShown, rootNavigation],
  );

  const [screens] = useState<Screens<StackProps>>(() =>
    initial ? { ...pages, [initial.name]: { ...pages[initial.name], initialParams: initial.params } } : pages,
  );
  return (
    <View style={styles.area}>
      <CouponsContext value={coupons}>
        <ScreenStack
          ref={stack}
          screens={screens}
          screenProps={{ rootNavigation, ninjaCallback }}
          initialRouteName={initial?.name ?? (R.Layout.couponStoreList ? 'CouponStoreList' : 'CouponList')}
          options={options()}
        />
      </CouponsContext>
      <CouponRedeemView
        visible={popup !== undefined}
        item={popup?.item}
        index={popup?.index}
        showsCode={popup?.showsCode}
        onPerformRedeem={async (use) => {
          const { record, ...redemption } = await redeemAtDesk(desk, use);
          const isOpen = desk.view.popup !== undefined;
          if (redemption.kind === 'used') {
            const showsCode = R.Layout.showHumanCodePopupAfterUseCoupon && Boolean(record?.coupon.humanCode);
            desk.change({ popup: isOpen && record && showsCode ? { item: record, showsCode } : undefined });
          } else if (!isOpen) {
            // The member has closed the popup, which would have told.
            desk.ninjaCallback(redemptionFailureKey(redemption));
          }
          return redemption;
        }}
        onClosePress={closePopup}
      />
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
