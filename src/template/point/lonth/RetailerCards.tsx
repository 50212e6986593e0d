/*
 * Lays out the row of cards, the map behind them and the page dots, and holds the state they
 * share. The row's position lives in the track's `offset`, the card in front in `current`;
 * `select` brings the state in line with a card, and `turnTo` moves the row as well. Opening the
 * map runs `mapMode` from 0 to 1, and the map is mounted only when that has finished. Changed
 * records turn the row to the card that has news.
 */
import { StackActions } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { ConfigLoader } from '#/core/config/ConfigLoader';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { locationOf } from '#/core/utils/place';
import type { Coordinates } from '#/platform/position.types';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { ignoreDragClicks } from '#/uikit/carousel/ignoreDragClicks';
import { PageSlider } from '#/uikit/carousel/PageSlider';
import { Pagination } from '#/uikit/carousel/Pagination';
import { useCarouselTrack } from '#/uikit/carousel/useCarouselTrack';
import { Icon } from '#/uikit/text/Icon';

import { Values } from '../material';
import { bottomInset, type Card, cardWithNews, STRIP } from './cards';
import { CurrentStoreRibbon } from './CurrentStoreRibbon';
import { RetailerCard } from './RetailerCard';
import { RetailerStoreMap } from './RetailerStoreMap';
import { useRetailerStores } from './useRetailerStores';

/**
 * Where the map starts if the card in front has no last store with a place. Without an active
 * environment there is no such place either.
 */
function defaultPlace(): Coordinates | undefined {
  const environment = ConfigLoader.activeEnv();
  return environment && { latitude: environment.DEFAULT_LATITUDE, longitude: environment.DEFAULT_LONGITUDE };
}

/** Closes pages of the tab's own stack that lie over the card, such as the one that adds a retailer. */
function closePagesAbove(): void {
  const { navigation } = Values.props;
  // At index 0 the stack's first page is already on top, and there is nothing to pop.
  if (navigation.getState().index > 0) navigation.dispatch(StackActions.popToTop());
}

/** A card for each retailer that the member has joined, and a map with the stores of the one in front. */
export function RetailerCards() {
  const records = useAppSelector(({ storeWistel }) => storeWistel.data);
  // The card at index n shows `records[n - 1]`, so the last index is `records.length` and not one
  // less.
  const cards = useMemo<Card[]>(() => [undefined, ...records], [records]);
  // Starts with the first retailer, or with the card for adding one if there are no records.
  const [current, setCurrent] = useState(records.length > 0 ? 1 : 0);
  const card = cards[current];

  const [centre, setCentre] = useState(() => locationOf(card?.lastCheckedInStore) ?? defaultPlace());
  const [selectedStore, setSelectedStore] = useState('');
  const showLastStore = ({ lastCheckedInStore: store }: NonNullable<Card>) => {
    if (!store) return;
    setSelectedStore(store.id);
    // A store without a place leaves the map where it was.
    setCentre((known) => locationOf(store) ?? known);
  };

  // The name last passed to `onChangeRetailer`, so that selecting the same retailer again does not
  // report it twice. It is a ref because nothing that is drawn depends on it.
  const announced = useRef('');
  const select = (index: number) => {
    const chosen = cards[index];
    const name = chosen?.retailerName ?? '';
    if (name !== announced.current) {
      announced.current = name;
      Values.props.screenProps.onChangeRetailer(name);
    }
    setCurrent(index);
    if (chosen) showLastStore(chosen);
  };

  // `isMapMode` changes at once and starts the fade, `showsMap` follows when the fade has ended.
  // Closing clears both together, so the map is gone while the cards come back.
  const [isMapMode, setMapMode] = useState(false);
  const [showsMap, setShowsMap] = useState(false);
  const [isStripAway, setStripAway] = useState(false);
  const mapMode = useSharedValue(0);
  const away = useSharedValue(0);
  const { pan, offset, settleOn } = useCarouselTrack({
    start: current,
    last: records.length,
    width: R.Dimens.MAX_WIDTH,
    scrollEnabled: !isMapMode,
    onRelease: select,
  });
  const turnTo = (index: number) => {
    // `in` tests the index and not the value: card 0 exists although it is undefined, while -1 and
    // `cards.length` are turned away.
    if (!(index in cards)) return;
    settleOn(index);
    select(index);
  };

  const turnToNews = useEffectEvent((before: typeof records) => {
    // Without news the row stays where it is, unless records have gone: with `current` at 3 and 2
    // records left, the target is 2.
    const target = Math.min(cardWithNews(before, records) ?? current, records.length);
    if (current === 0 && target !== 0) closePagesAbove();
    // Even if the row need not move, the record behind the card may have changed, so its name and
    // last store are taken over again.
    if (target === current) select(target);
    else turnTo(target);
  });
  // The records of the previous run. In the first run they are the current ones, so there is no
  // news and the starting card is simply selected, which also reports its retailer. They must be
  // replaced after the call, or there would be nothing to compare.
  const known = useRef(records);
  useEffect(() => {
    turnToNews(known.current);
    known.current = records;
  }, [records]);

  // Keeps its identity between renders, so that this prop never makes the memoised cards draw
  // again.
  const openMap = useCallback(() => setMapMode(true), []);
  const closeMap = () => {
    setShowsMap(false);
    setMapMode(false);
    // The member may have picked another store on the map, so selection and centre return to the
    // last one.
    if (card) showLastStore(card);
  };
  useEffect(() => {
    // `finished` is false if the member closes the map before it has opened.
    mapMode.value = withTiming(isMapMode ? 1 : 0, undefined, (finished) => {
      'worklet';
      // Reanimated runs this callback on the UI thread, so the state setter has to be scheduled on
      // the React Native thread.
      if (finished && isMapMode) scheduleOnRN(setShowsMap, true);
    });
  }, [isMapMode, mapMode]);
  // Follows the list below the map: with a content height of 700, scrolling past 210 sends the
  // strip away, and scrolling back returns it.
  useEffect(() => {
    away.value = withTiming(isStripAway ? 1 : 0);
  }, [isStripAway, away]);

  // Each newly ordered list selects its first store. An empty list leaves none selected.
  const stores = useRetailerStores(card, (first) => setSelectedStore(first?.id ?? ''));
  const whileCards = useAnimatedStyle(() => ({ opacity: 1 - mapMode.value }));
  const { pageIndicatorActive, pageIndicatorInactive, pageIndicatorPlusIcon, pointMapCover } = R.Colors;
  // Later children lie on top. The layer of cards covers the map, so it lets touches through in
  // map mode, and the strip that closes the map comes last to receive its own.
  return (
    <View ref={ignoreDragClicks} style={[styles.page, { backgroundColor: pointMapCover }]}>
      <View style={styles.ground} />
      {showsMap && (
        <RetailerStoreMap
          stores={stores}
          selected={selectedStore}
          centre={centre}
          mapMode={mapMode}
          onSelect={(store) => {
            setSelectedStore(store.id);
            setCentre(locationOf(store));
          }}
          onScroll={(y) => setStripAway(y > 0.3 * R.Dimens.ContentHeight)}
        />
      )}
      <GestureDetector gesture={pan} touchAction="pan-y">
        <View style={[StyleSheet.absoluteFill, isMapMode && styles.untouchable]}>
          {cards.map((each, index) => (
            <RetailerCard
              key={each?.accountId ?? 'add'}
              card={each}
              index={index}
              isCurrent={index === current}
              isMapMode={isMapMode}
              onOpenMap={openMap}
              offset={offset}
              mapMode={mapMode}
              away={away}
            />
          ))}
          <CurrentStoreRibbon cards={cards} offset={offset} mapMode={mapMode} />
        </View>
      </GestureDetector>
      <Animated.View style={[styles.dots, { height: bottomInset() }, whileCards]}>
        <PageSlider
          count={cards.length}
          index={current}
          onChange={isMapMode ? undefined : turnTo}
          style={StyleSheet.absoluteFill}
        >
          <Pagination
            numberOfPage={cards.length}
            activePage={current}
            activeColor={pageIndicatorActive}
            inactiveColor={pageIndicatorInactive}
            renderItem={(index) => index === 0 && <Icon name="ic_plus" size={10} color={pageIndicatorPlusIcon} />}
          />
        </PageSlider>
      </Animated.View>
      {isMapMode && !isStripAway && (
        <Pressable
          role="button"
          aria-label={R.I18n.t('btn_close')}
          onPress={closeMap}
          style={[styles.strip, { height: bottomInset() + STRIP }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', width: '100%' },
  ground: { backgroundColor: 'white', bottom: 0, height: '60%', left: 0, position: 'absolute', right: 0 },
  untouchable: { pointerEvents: 'none' },
  dots: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  strip: { bottom: 0, left: 0, position: 'absolute', right: 0 },
});
