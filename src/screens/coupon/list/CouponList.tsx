/*
 * Draws coupons as a scrolling list and connects each row to its actions. The plain coupons are
 * first joined with the store and the chosen products, and the resulting rows go to the shared
 * fetched list together with the parent's fetch. Opening a row navigates to its detail, while
 * redeeming and ordering go to the coupon controller.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { floatingPinRoom } from '#/uikit/buttons/FloatingPinButton';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';

import { type CouponStore, keyOfCoupon, type ListedCoupon, SegmentMode } from '../coupons';
import { couponIcon } from '../parts/CouponPicture';
import { useCoupons } from '../useCoupons';
import { CouponItemView } from './CouponItemView';

interface CouponListProps {
  data: readonly CouponInfo[];
  /** The store that the list is for. */
  storeInfo?: CouponStore;
  /** One of `SegmentMode`. */
  mode: number;
  /** The fetch of this list. */
  query: Fetch;
}

/** A list from which the member opens or uses coupons. */
export function CouponList({ data, storeInfo, mode, query }: CouponListProps) {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  const { controller } = useCoupons();
  const products = useAppSelector(({ user }) => user.couponProductMapping);
  // A coupon without an entry in the mapping gets undefined as its product. The joined row is also
  // what the press handlers receive, so the detail screen gets the store and product along with
  // the coupon.
  const rows = useMemo(
    () => data.map((info): ListedCoupon => ({ ...info, storeInfo, productInfo: products[info.couponId] })),
    [data, storeInfo, products],
  );
  // Kept stable because the item view is memoised: a new function at each render would redraw all
  // rows, even those whose coupon did not change.
  const open = useCallback(
    (item: ListedCoupon, index: number) => navigation.navigate('CouponDetail', { item, index }),
    [navigation],
  );
  const renderRow = useCallback(
    (item: ListedCoupon, index: number) => (
      <CouponItemView
        data={item}
        index={index}
        mode={mode}
        onPress={open}
        onRedeemPress={controller.pressRedeem}
        onOrderPress={controller.orderViaApp}
      />
    ),
    [mode, open, controller],
  );
  // Only the history has an icon of its own; the other modes share the general coupon icon.
  const icon = mode === SegmentMode.HISTORY ? R.IconName.ic_coupon_history : couponIcon();
  // Two translations are joined without a space between them, so any separator has to be part of
  // the texts.
  const text = R.I18n.t('empty_coupon') + R.I18n.t('pull_request_when_empty');
  return (
    <View style={[styles.page, { backgroundColor: R.Colors.couponListBackground }]}>
      <FetchedList
        query={query}
        rows={rows}
        keyOf={keyOfCoupon}
        renderRow={renderRow}
        empty={<EmptyView icon={icon} text={text} />}
        contentContainerStyle={[styles.content, { paddingBottom: floatingPinRoom() || 8 }]}
        testID={R.IDs.couponListView}
      />
    </View>
  );
}

/**
 * The bottom padding is missing here because it is worked out at render time: the room for the
 * floating pin button, or 8 when that is 0.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingTop: 4 },
});
