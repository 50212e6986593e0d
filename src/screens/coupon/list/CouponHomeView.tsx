import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { Analytics } from '#/core/analytics/Analytics';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { type CarouselHandle, ReanimatedCarousel } from '#/uikit/carousel/ReanimatedCarousel';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';
import { Segment as SegmentBar, type SegmentHandle } from '#/uikit/segments/Segment';
import { SearchButtonsView } from '#/uikit/stores/SearchButtonsView';
import { AppText } from '#/uikit/text/AppText';

import { type CouponStore, useCoupons } from '../coupons';
import { useCouponFetch } from '../fetching';
import { couponIcon } from '../parts/CouponPicture';
import { CouponStoreHeader } from '../parts/CouponStoreHeader';
import { BrandCoupons } from './BrandCoupons';
import { CouponCodeSearch } from './CouponCodeSearch';
import { CouponList } from './CouponList';
import { type CouponSegment, couponSegments, couponsOfStore } from './segments';

function StoreGuidance() {
  const { rootNavigation, ninjaCallback } = useCoupons();
  return (
    <View style={styles.guidance}>
      <AppText
        balanced
        style={[styles.guidanceText, { color: R.Colors.couponMain, fontFamily: R.Fonts.bold }]}
        text={R.I18n.t('guideline_favorite_store')}
      />
      <SearchButtonsView navigation={rootNavigation} ninjaCallback={ninjaCallback} />
    </View>
  );
}

interface SegmentPageProps {
  segment: CouponSegment;
  storeInfo?: CouponStore;
  isInFront: boolean;
}

function SegmentPage({ segment: { mode, coupons }, storeInfo, isInFront }: SegmentPageProps) {
  const query = useCouponFetch(mode, { store: storeInfo, isInFront, isEmpty: !coupons?.length });
  return coupons ? <CouponList data={coupons} {...{ storeInfo, mode, query }} /> : <StoreGuidance />;
}

/** The bar of segments and their lists, of which the bar alone turns the pages. */
function Segments({ segments, storeInfo }: { segments: CouponSegment[]; storeInfo?: CouponStore }) {
  const { segmentMode, updateSegmentMode } = useCoupons();
  const bar = useRef<SegmentHandle>(null);
  const carousel = useRef<CarouselHandle>(null);
  const shown = useRef(segmentMode);

  const select = (index: number) => {
    if (index === shown.current) return;
    shown.current = index;
    if (index === 1) Analytics.logEvent('open_coupon_history');
    updateSegmentMode(index);
  };
  useEffect(() => {
    // After a use the history comes to the front by itself.
    shown.current = segmentMode;
    bar.current?.update(segmentMode);
    carousel.current?.scrollTo({ index: segmentMode });
  }, [segmentMode]);

  const renderPage = useCallback(
    ({ item, index }: { item: CouponSegment; index: number }) => (
      <SegmentPage segment={item} storeInfo={storeInfo} isInFront={index === segmentMode} />
    ),
    [storeInfo, segmentMode],
  );
  const hasBar = segments.length > 1 || R.Layout.grusvelCoupon;
  return (
    <>
      {hasBar && segments.length > 0 && (
        <>
          <View style={[styles.bar, { backgroundColor: R.Colors.couponSegmentBg }]}>
            <SegmentBar
              ref={bar}
              items={segments.map(({ title }) => R.I18n.t(title))}
              type={R.Layout.couponSegment}
              tintColor={R.Colors.couponSegment}
              onItemSelected={select}
            />
          </View>
          <CouponCodeSearch storeInfo={storeInfo} />
        </>
      )}
      <ReanimatedCarousel
        ref={carousel}
        data={segments}
        defaultIndex={segmentMode}
        scrollEnabled={false}
        renderItem={renderPage}
      />
    </>
  );
}

/** What the member can use and what was used, of one store when the route names it. */
export function CouponHomeView({ route }: StackScreenProps<Routes, 'CouponList'>) {
  const coupons = useCoupons();
  const storeInfo = route.params?.item;
  const data = useMemo(() => couponsOfStore(coupons.data, storeInfo?.id), [coupons.data, storeInfo?.id]);
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const canUseStores = useAppSelector(({ user }) => Boolean(user.accounts?.length && user.favoriteStores.length));
  const unlockedIds = useAppSelector(({ user }) => user.humanCodeCouponIds);
  const { history } = coupons;
  const segments = useMemo(
    () => couponSegments({ data, history, storeInfo, canUseStores, unlockedIds }),
    [data, history, storeInfo, canUseStores, unlockedIds],
  );
  const content = () => {
    if (R.Layout.multiSegmentCouponList) {
      return isLoggedIn && <BrandCoupons coupons={data} storeInfo={storeInfo} />;
    }
    // A store that takes no orders has no coupons for them.
    if (segments.length === 0) return <EmptyView icon={couponIcon()} text={R.I18n.t('empty_coupon')} />;
    return <Segments segments={segments} storeInfo={storeInfo} />;
  };
  return (
    <Page>
      <CouponStoreHeader store={storeInfo} />
      {content()}
    </Page>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: 16, paddingVertical: 8 },
  guidance: { flex: 1, gap: 32, justifyContent: 'center', padding: 16 },
  guidanceText: { fontSize: 20, textAlign: 'center' },
});
