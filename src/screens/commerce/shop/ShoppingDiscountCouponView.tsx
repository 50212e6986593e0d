import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { type ComponentType, useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { lazyPage } from '#/app/gate/lazyPage';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import type { Routes, ShoppingDiscountParameters } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Layer } from '#/uikit/popups/Layer';
import { LoadingView } from '#/uikit/progress/LoadingView';

import { useDiscounts } from './useDiscounts';

interface PickerProps {
  isVisible: boolean;
  onHide: () => void;
  storeId: string;
  accountId: string;
  /** Only coupons for such orders. */
  displayUsage?: 'DELIVERY' | 'TAKE_OUT';
  /** In the order already. */
  couponIds: string[];
  onCouponPress: (couponId: string) => void;
}

/** The member chooses a discount for the order: on a page of its own in editions whose coupons have one. */
export function ShoppingDiscountCouponView(props: PickerProps) {
  const coupons = useDiscounts(props.isVisible, props, props.onHide);
  const Picker = R.Layout.grusvelCoupon ? ShoppingDiscountListFullView : PopupAddCouponView;
  return <Picker {...props} couponData={coupons} />;
}

type LoadedProps = PickerProps & { couponData: CouponClaimEntry[] | undefined };

const idOf = (coupon: object): string => (coupon as { couponId?: string }).couponId ?? '';

const DiscountList = lazyPage('ShoppingDiscountCouponList') as ComponentType<ShoppingDiscountParameters>;

function PopupAddCouponView({ isVisible, onHide, onCouponPress, couponData, ...list }: LoadedProps) {
  const { TopBarHeight, TabbarHeight } = R.Dimens;
  return (
    <Layer visible={isVisible} label={R.I18n.t('shopping_discount_list')} onRequestClose={onHide}>
      <View style={[styles.ground, { paddingBottom: TabbarHeight + 16, paddingTop: TopBarHeight + 16 }]}>
        <Pressable
          role="button"
          aria-label={R.I18n.t('btn_close')}
          testID="coupon_picker_ground"
          onPress={onHide}
          style={StyleSheet.absoluteFill}
        />
        <DiscountList
          storeId={list.storeId}
          displayUsage={list.displayUsage}
          couponIds={list.couponIds}
          couponData={couponData}
          loading={couponData === undefined}
          changeCouponMode
          onCouponPress={(coupon) => onCouponPress(idOf(coupon))}
        />
      </View>
    </Layer>
  );
}

function ShoppingDiscountListFullView({ isVisible, onHide, couponData, ...order }: LoadedProps) {
  const navigation = useNavigation<NavigationProp<Routes>>();
  const open = useRef<() => void>(() => undefined);
  open.current = () => {
    const { accountId: _account, onCouponPress, ...discounts } = order;
    onHide();
    navigation.navigate('HumanCodeCouponView', {
      initialName: 'list',
      discounts: {
        ...discounts,
        couponData,
        searchHumanCode: true,
        onRedeemPress: (coupon) => onCouponPress(idOf(coupon)),
      },
    });
  };
  const isReady = isVisible && couponData !== undefined;
  useEffect(() => {
    if (isReady) open.current();
  }, [isReady]);
  return (
    <Layer visible={isVisible && !isReady} onRequestClose={onHide}>
      <LoadingView />
    </Layer>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: '#00000080', flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
});
