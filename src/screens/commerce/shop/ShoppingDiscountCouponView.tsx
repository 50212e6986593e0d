/*
 * Lets the member pick a discount coupon, in a popup or on a separate page, depending on
 * `couponLook().discountPicker`. The popup comes first in both cases and shows the state of the
 * query until there is data. Then it either shows the list itself or gives way to the page, which
 * receives the same data. On both paths the id of the chosen coupon ends up in `onCouponPress`;
 * the owner holds `isVisible` and has to change it in `onHide`.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { type ComponentType, useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { lazyPage } from '#/app/gate/lazyPage';
import type { CouponClaimEntry } from '#/core/api/types/coupon';
import type { Routes } from '#/core/navigation/routes';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { Layer } from '#/uikit/popups/Layer';

import { useDiscounts } from './useDiscounts';

interface PickerProps {
  isVisible: boolean;
  onHide: () => void;
  storeId: string;
  accountId: string;
  /** Shows only coupons for this kind of order. */
  displayUsage?: 'DELIVERY' | 'TAKE_OUT';
  /** The coupons that the order already has. */
  couponIds: string[];
  onCouponPress: (couponId: string) => void;
}

/**
 * The lists hand over coupons as plain objects. One without an id still yields a string, so
 * `onCouponPress` never gets `undefined`.
 */
const idOf = (coupon: object): string => (coupon as { couponId?: string }).couponId ?? '';

/**
 * The list is also a route. Here it is rendered directly, so the cast turns its route parameters
 * into its props.
 */
const DiscountList = lazyPage('ShoppingDiscountCouponList') as ComponentType<
  NonNullable<Routes['ShoppingDiscountCouponList']>
>;

/** Opens the page of coupons, in editions where members choose on a page and not in a popup. */
function usePageOfDiscounts(isReady: boolean, props: PickerProps, couponData?: CouponClaimEntry[]) {
  const navigation = useNavigation<NavigationProp<Routes>>();
  // Reads the props of the latest render without being a dependency of the effect. As a
  // dependency, the new `props` object of each render would open the page again.
  const open = useEffectEvent(() => {
    const { onHide, onCouponPress, storeId, displayUsage, couponIds } = props;
    const onRedeemPress = (coupon: object) => onCouponPress(idOf(coupon));
    // Hiding makes `isReady` false again. If it stayed true, the next request for coupons would
    // not run the effect and no page would open.
    onHide();
    navigation.navigate('HumanCodeCouponView', {
      initialName: 'list',
      discounts: { storeId, displayUsage, couponIds, couponData, searchHumanCode: true, onRedeemPress },
    });
  });
  // Opens the page once for each change from false to true; the change back does nothing.
  useEffect(() => {
    if (isReady) open();
  }, [isReady]);
}

/** The member chooses a discount coupon for the order. */
export function ShoppingDiscountCouponView(props: PickerProps) {
  const { isVisible, onHide, storeId, displayUsage, couponIds, onCouponPress } = props;
  const query = useDiscounts(isVisible, props);
  const { data } = query;
  // Needs data as well as the setting, so the popup can show loading or a failure first. An empty
  // list counts as data and opens the page too.
  const isOnPage = couponLook().discountPicker === 'page' && data !== undefined;
  usePageOfDiscounts(isVisible && isOnPage, props, data);
  const { TopBarHeight, TabbarHeight } = R.Dimens;
  // The ground lies first, beneath the list, so a press beside the list closes the popup and a
  // press on a coupon does not.
  return (
    <Layer visible={isVisible && !isOnPage} label={R.I18n.t('shopping_discount_list')} onRequestClose={onHide}>
      <View style={[styles.ground, { paddingBottom: TabbarHeight + 16, paddingTop: TopBarHeight + 16 }]}>
        <Pressable
          role="button"
          aria-label={R.I18n.t('btn_close')}
          testID="coupon_picker_ground"
          onPress={onHide}
          style={StyleSheet.absoluteFill}
        />
        {data ? (
          <DiscountList
            {...{ storeId, displayUsage, couponIds }}
            couponData={data}
            changeCouponMode
            onCouponPress={(coupon) => onCouponPress(idOf(coupon))}
          />
        ) : (
          <View style={styles.box}>
            <FetchedPlace query={query} />
          </View>
        )}
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: '#00000080', flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  box: { backgroundColor: '#f1f2f3', borderRadius: 8, height: 300 },
});
