/*
 * Shows a bar of brands above the coupons that the selected brand accepts. The brands come from
 * the app store, the coupons from the parent, and the selected index is local state that joins the
 * two. One fetch serves all brands, so switching brands only filters again what is already there.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { CouponInfo } from '#/database/records/coupon';
import type { BrandRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import { ScrollSegment } from '#/uikit/segments/ScrollSegment';

import { type CouponStore, SegmentMode } from '../coupons';
import { useCouponFetch } from '../fetching';
import { CouponList } from './CouponList';

/** The coupons that a store of the brand accepts. Coupons that name no stores are accepted everywhere. */
export function couponsOfBrand(coupons: readonly CouponInfo[], brand?: Pick<BrandRecord, 'stores'>): CouponInfo[] {
  // Without a brand or its stores the set is empty, and only coupons that name no stores remain.
  // For a brand with stores 1 and 2, a coupon for 2 and 5 is kept and one for 5 alone is dropped.
  const ids = new Set(brand?.stores?.map(({ id }) => id));
  return coupons.filter(({ coupon: { storeInfos } }) => !storeInfos.length || storeInfos.some(({ id }) => ids.has(id)));
}

interface BrandCouponsProps {
  coupons: readonly CouponInfo[];
  storeInfo?: CouponStore;
}

/** Lists the coupons of one brand at a time. */
export function BrandCoupons({ coupons, storeInfo }: BrandCouponsProps) {
  const brands = useAppSelector(({ store }) => store.brands);
  // Emptiness is judged on the coupons of all brands, not on the filtered list, so a brand without
  // coupons does not by itself count as an empty list to fetch.
  const query = useCouponFetch(SegmentMode.ALL, { store: storeInfo, isInFront: true, isEmpty: coupons.length === 0 });
  const [selectedIndex, setSelectedIndex] = useState(0);
  // Undefined while there are no brands, which the filter accepts.
  const brand = brands[selectedIndex];
  const data = useMemo(() => couponsOfBrand(coupons, brand), [coupons, brand]);
  const { Colors, Layout } = R;
  const backgroundColor = Colors.couponSegmentMultiBackground ?? Colors.homeBackground;
  const shadow = Layout.hasShadowForSegment && [
    Layout.shadowStyle,
    { shadowOffset: { height: -2, width: 0 }, shadowOpacity: 0.2 },
  ];
  return (
    <View style={styles.page}>
      <ScrollSegment
        data={brands}
        selectedIndex={selectedIndex}
        onItemPress={setSelectedIndex}
        isShowLogoBrand={Layout.usingLogoForCouponSegmentItem}
        placeholder={R.Images.ic_placeholder}
        itemSegmentType={Layout.itemSegmentType}
        type={Layout.couponSegmentType}
      />
      <View style={[styles.page, shadow, { backgroundColor }]}>
        <CouponList data={data} storeInfo={storeInfo} mode={SegmentMode.ALL} query={query} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
