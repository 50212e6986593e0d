/*
 * Builds the coupon screen: it narrows the member's coupons to the store of the route, splits them
 * into segments and shows these in a carousel under a bar. A layout setting swaps the segments for
 * a list per brand. The controller's view holds the current segment; a tap on the bar updates it
 * there, and an effect then moves bar and carousel to match. Each page fetches its own list when
 * it is in front.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Analytics } from '#/core/analytics/Analytics';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { couponLook } from '#/resource/couponLook';
import { R } from '#/resource/registry';
import { listFavoriteStoreSelector } from '#/store/selectors/storeSelectors';
import { type CarouselHandle, ReanimatedCarousel } from '#/uikit/carousel/ReanimatedCarousel';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';
import { Segment as SegmentBar, type SegmentHandle } from '#/uikit/segments/Segment';
import { SearchButtonsView } from '#/uikit/stores/SearchButtonsView';
import { AppText } from '#/uikit/text/AppText';

import type { CouponStore } from '../coupons';
import { useCouponFetch } from '../fetching';
import { couponIcon } from '../parts/CouponPicture';
import { CouponStoreHeader } from '../parts/CouponStoreHeader';
import { useCoupons, useCouponView } from '../useCoupons';
import { BrandCoupons } from './BrandCoupons';
import { CouponCodeSearch } from './CouponCodeSearch';
import { CouponList } from './CouponList';
import { type CouponSegment, couponSegments, couponsOfStore } from './segments';

/** Asks the member to choose a favourite store first. */
function NoFavorite() {
  const { rootNavigation } = useCoupons().controller;
  return (
    <View style={styles.guidance}>
      <AppText
        style={[styles.guidanceText, { color: R.Colors.couponMain, fontFamily: R.Fonts.bold }]}
        text={R.I18n.t('guideline_favorite_store')}
      />
      <SearchButtonsView navigation={rootNavigation} />
    </View>
  );
}

interface SegmentPageProps {
  /**
   * Its coupons may be undefined, which is not the same as an empty list: undefined leads to the
   * request to choose a favourite store, an empty array to a list with its empty view.
   */
  segment: CouponSegment;
  storeInfo?: CouponStore;
  isInFront: boolean;
}

function SegmentPage({ segment: { mode, coupons }, storeInfo, isInFront }: SegmentPageProps) {
  // Called before the early return below, because hooks must run in the same order at each render.
  // A segment without coupons, undefined included, counts as empty and is fetched each time it
  // comes to the front.
  const query = useCouponFetch(mode, { store: storeInfo, isInFront, isEmpty: !coupons?.length });
  // The history may be long, so it is only drawn once it is opened.
  const [isOpened, setOpened] = useState(isInFront);
  // Setting state while rendering makes React render again at once, and the check on isOpened
  // stops this from looping. The flag is never reset, so a page that was opened stays mounted
  // after the member leaves its segment.
  if (isInFront && !isOpened) setOpened(true);
  if (!isOpened) return null;
  return coupons ? <CouponList data={coupons} {...{ storeInfo, mode, query }} /> : <NoFavorite />;
}

/** The segments with their lists. Only the bar changes the segment: the lists cannot be swiped. */
function Segments({ segments, storeInfo }: { segments: CouponSegment[]; storeInfo?: CouponStore }) {
  const { controller } = useCoupons();
  // This number doubles as the position in the segments array: the bar, the carousel and the check
  // for the page in front all use it as an index. The order of the segments must therefore agree
  // with the modes.
  const segmentMode = useCouponView((view) => view.segmentMode);
  const bar = useRef<SegmentHandle>(null);
  const carousel = useRef<CarouselHandle>(null);
  // The segment that was last selected or synchronised. As a ref it changes at once, without
  // waiting for a render.
  const shown = useRef(segmentMode);

  const select = (index: number) => {
    // Selecting the current segment again does nothing, so opening the history is logged once per
    // change and not once per tap.
    if (index === shown.current) return;
    shown.current = index;
    if (index === 1) Analytics.logEvent('open_coupon_history');
    controller.updateSegmentMode(index);
  };
  useEffect(() => {
    // The controller changes the segment too, such as to the history after a use.
    shown.current = segmentMode;
    bar.current?.update(segmentMode);
    carousel.current?.scrollTo({ index: segmentMode });
  }, [segmentMode]);

  // Depends on the segment mode so that the carousel gets a new function after a change and the
  // pages learn which of them is in front.
  const renderPage = useCallback(
    ({ item, index }: { item: CouponSegment; index: number }) => (
      <SegmentPage segment={item} storeInfo={storeInfo} isInFront={index === segmentMode} />
    ),
    [storeInfo, segmentMode],
  );
  // The code search stands under the bar.
  const hasBar = segments.length > 1 || couponLook().hasCodeSearch;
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

/** The store that the route names, with its current settings. */
function useListedStore(item: CouponStore | undefined): CouponStore | undefined {
  const favorites = useAppSelector(listFavoriteStoreSelector);
  return useMemo(() => {
    // Both ids must match, since a store is identified together with its account. The favourite's
    // fields override those of the route; for a store that is no favourite, spreading undefined
    // adds nothing and the route's own values remain.
    const fresh = favorites.find(({ id, accountId }) => id === item?.id && accountId === item.accountId);
    return item && { ...item, ...fresh };
  }, [item, favorites]);
}

/** The member's coupons and their history. If the route names a store, only those of the store. */
export function CouponHomeView({ route }: StackScreenProps<Routes, 'CouponList'>) {
  const coupons = useCoupons();
  const storeInfo = useListedStore(route.params?.item);
  const data = useMemo(() => couponsOfStore(coupons.data, storeInfo?.id), [coupons.data, storeInfo?.id]);
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  // Needs both an account and a favourite store; either one alone is not enough.
  const canUseStores = useAppSelector(({ user }) => Boolean(user.accounts?.length && user.favoriteStores.length));
  const unlockedIds = useAppSelector(({ user }) => user.humanCodeCouponIds);
  const { history } = coupons;
  // Memoised so that the segments, and with them the carousel's data, keep their identity until
  // one of these inputs changes.
  const segments = useMemo(
    () => couponSegments({ data, history, storeInfo, canUseStores, unlockedIds }),
    [data, history, storeInfo, canUseStores, unlockedIds],
  );
  const content = () => {
    if (R.Layout.multiSegmentCouponList) {
      // While logged out this yields false, which React draws as nothing, so only the store header
      // is left.
      return isLoggedIn && <BrandCoupons coupons={data} storeInfo={storeInfo} />;
    }
    // The segments are kinds of orders, and the store accepts none.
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
