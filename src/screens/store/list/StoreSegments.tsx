/*
 * Shows a bar of segments above a nested navigator with a screen for each segment that has a view.
 * The edition's list sets the segments and their order, and a map from key to view sets what they
 * draw. The selected index is kept here, apart from the navigator's own state, so one press
 * handler must move both and also tell the parent. Presses are counted too and shared through a
 * context, which lets the content react to a press that changes no selection.
 */
import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { SegmentContext } from '#/app/gate/appContexts';
import type { PlatformStore } from '#/core/api/types/store';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { BrandRecord, StoreRecord } from '#/database/records/store';
import type { StoreSegment, StoreSegmentKey } from '#/resource/enums';
import { R } from '#/resource/registry';
import type { Fetch } from '#/uikit/lists/FetchedList';
import { StoreRow } from '#/uikit/stores/StoreRow';

import { CouponGenreNavigator } from '../genre/CouponGenreNavigator';
import { SearchMapNavigator } from '../map/SearchMapNavigator';
import { Segment } from './Segment';
import { createSegmentNavigator } from './segmentNavigator';
import { StoreAreaList } from './StoreAreaList';
import { StoreBrandList } from './StoreBrandList';
import type { StoresProps } from './storesScreen';

interface StoreSegmentsProps extends StoresProps {
  /** In the order of the list. */
  stores: readonly StoreRecord[];
  lastCheckedInStoreId: string | undefined;
  query: Fetch;
}

/**
 * Created once for the module. If it were created during a draw, each draw would bring new
 * component types, and the screens would be mounted again and lose their state.
 */
const Segments = createSegmentNavigator();

/**
 * Brings both notations to one shape: a plain `'store_segment_brand'` becomes `{ key:
 * 'store_segment_brand' }`, while an object with a column count stays as it is.
 */
const settingsOf = (segment: StoreSegment): { key: StoreSegmentKey; numColumns?: number } =>
  typeof segment === 'string' ? { key: segment } : segment;

/** The stores in the edition's segments, such as areas and brands. The last visited store stands above them. */
export function StoreSegments(props: StoreSegmentsProps) {
  const { stores, lastCheckedInStoreId, rootNavigation, onSegmentChanged, query } = props;
  const sortedAreas = useAppSelector(({ store }) => store.areas);
  const [presses, setPresses] = useState(0);
  const [selected, setSelected] = useState(0);

  const openStore = useCallback(
    (item: PlatformStore) => rootNavigation.navigate('StoreDetail', { item, showTopView: true }),
    [rootNavigation],
  );
  // A brand without stores opens an empty list, because the route gets an empty array instead of
  // `undefined`.
  const openBrand = useCallback(
    ({ stores: ofBrand = [], title }: BrandRecord) => rootNavigation.navigate('StoreList', { stores: ofBrand, title }),
    [rootNavigation],
  );

  // A key may lack a view. It then still has an item in the bar, but no screen.
  const views: { [Key in StoreSegmentKey]?: (settings: { numColumns?: number }) => ReactNode } = {
    store_segment_area: () => <StoreAreaList {...{ stores, sortedAreas, query }} onStorePress={openStore} />,
    store_segment_brand: ({ numColumns }) => (
      <StoreBrandList {...{ stores, query, numColumns }} onBrandPress={openBrand} />
    ),
    store_segment_genre: () => <CouponGenreNavigator query={query} onStorePress={openStore} />,
    store_segment_map: () => (
      <SearchMapNavigator
        hideHeader
        screenProps={{
          onStoreClicked(store, done) {
            openStore(store);
            done();
          },
        }}
      />
    ),
  };

  const segments = R.Enums.CUSTOMER_STORE_LIST_SEGMENT.map(settingsOf);
  const keys = segments.map(({ key }) => key);
  // The title of the tab is the name of the segment.
  const [first] = keys;
  // Nobody has pressed anything at the start, so the first segment is reported from here. The
  // parent should pass a stable callback: a new one runs this again and reports the first segment,
  // even if another is selected.
  useEffect(() => {
    if (first) onSegmentChanged?.(first);
  }, [first, onSegmentChanged]);

  // Without a last visit, or if that store is not in the list, nothing stands above the segments.
  const lastStore = stores.find(({ id }) => id === lastCheckedInStoreId);
  return (
    <SegmentContext value={presses}>
      {lastStore && (
        <StoreRow
          store={lastStore}
          displayRibbon
          displayBorder
          displayArrow={false}
          onPress={openStore}
          style={styles.lastStore}
        />
      )}
      <View style={styles.segments}>
        <Segments.Navigator
          renderBar={(show: (name: string) => void) => (
            <Segment
              data={keys.map((key) => R.I18n.t(key))}
              testIds={keys}
              padding={R.Dimens.segmentPadding}
              selectedIndex={selected}
              onSelect={(index) => {
                // Must come before the early return, so that a press on the selected segment also
                // changes the context value.
                setPresses((count) => count + 1);
                const key = keys[index];
                if (index === selected || !key) return;
                setSelected(index);
                // The navigator has no screen for a key without a view, so it is not asked to show
                // one. The selection and the parent still follow the press.
                if (views[key]) show(key);
                onSegmentChanged?.(key);
              }}
            />
          )}
        >
          {segments.map(({ key, ...settings }) => {
            // The remaining settings, such as the column count, reach the view when its screen is
            // drawn.
            const view = views[key];
            return (
              view && (
                <Segments.Screen key={key} name={key}>
                  {() => view(settings)}
                </Segments.Screen>
              )
            );
          })}
        </Segments.Navigator>
      </View>
    </SegmentContext>
  );
}

const styles = StyleSheet.create({
  lastStore: { margin: 8 },
  segments: { flex: 1 },
});
