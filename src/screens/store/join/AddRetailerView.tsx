/*
 * Shows a search bar above a list of shops and lets the member join one by pressing its row. The
 * bar reports typed text and presses of the location button to `useShopSearch`, whose query and
 * shops feed the list. A press on a row goes to `useJoining`, which also tells which row is busy.
 * The page asks for the phone's position once its transition has ended, and it goes back when the
 * number of stored cards grows.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { useTransitionEnd } from '#/core/navigation/useTransitionEnd';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { floatingPinRoom } from '#/uikit/buttons/FloatingPinButton';
import { FetchedList } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';

import { type FoundShop, keyOf } from './joinable';
import { RetailerItemView } from './RetailerItemView';
import { GPSSign, type SearchRetailerHandle, SearchRetailerView } from './SearchRetailerView';
import { useJoining } from './useJoining';
import { useShopSearch } from './useShopSearch';

/** Closes the page when the member has joined a retailer, here or in the registration form above. */
function useLeaveWhenJoined(): void {
  const navigation = useNavigation();
  const cards = useAppSelector(({ storeWistel }) => storeWistel.data.length);
  // The count seen by the last run of the effect, so cards that existed when the page opened do
  // not close it. With 2 cards at the start, the first run compares 2 with 2 and stays; a third
  // card gives 3 > 2 and goes back.
  const before = useRef(cards);
  useEffect(() => {
    if (cards > before.current) navigation.goBack();
    // This follows the count down as well. After a fall from 3 to 2, a later rise to 3 is again
    // seen as a new card.
    before.current = cards;
  }, [cards, navigation]);
}

/** The page on which members find a shop and join its programme. */
export function AddRetailerView() {
  const navigation = useNavigation<StackNavigationProp<Routes>>();
  // The params may be absent, and the empty object then keeps the destructuring from throwing.
  // Only an explicit `false` removes the title.
  const { showTopbar = true } = useRoute<RouteProp<Routes, 'AddRetailerScreen'>>().params ?? {};
  const bar = useRef<SearchRetailerHandle>(null);
  const { query, shops, isAround, isLocated, isLocating, changedText, locate, findNearest } = useShopSearch({
    // The bar holds the visible text and the hook holds the searched words. When the hook drops
    // its words after the member returns to the app, it needs this handle to empty the field too.
    clearText: () => bar.current?.clearText(),
  });
  const { joining, join } = useJoining();
  // The hook starts with `isLocating` set, and only a finished `locate` resets it. Without this
  // call the spinner would stay until the member typed or pressed the location button.
  useTransitionEnd(() => void locate());
  useLeaveWhenJoined();

  // `join` changes each time, and a new `renderRow` would redraw the rows.
  const latestJoin = useRef(join);
  // Assigned in each render, so a press reaches the newest `join` even through a `renderRow` made
  // earlier.
  latestJoin.current = join;
  // `joining` must stay a dependency: its change gives the list a new renderer, which moves the
  // busy sign to the right row.
  const renderRow = useCallback(
    (shop: FoundShop) => (
      <View style={[styles.line, { borderColor: R.Colors.searchRetailerLine }]}>
        <RetailerItemView data={shop} loading={joining === keyOf(shop)} onPress={() => void latestJoin.current(shop)} />
      </View>
    ),
    [joining],
  );

  // The hook reports `isLocating` only while there are no words, so a text search replaces the
  // spinner even if the phone is still looking for its position. `hasSearched` is false only
  // without both words and a position, when no search could run.
  return (
    <Page title={showTopbar ? R.I18n.t('btn_register') : undefined} onBack={navigation.popToTop}>
      <View style={styles.content}>
        <AppText role="heading" style={[styles.guide, styles.text]} text={R.I18n.t('search_guide')} />
        <SearchRetailerView
          ref={bar}
          turnOnLocation={isLocated}
          onChangedText={changedText}
          getCurrentLocation={findNearest}
        />
        {isLocating ? (
          <Spinner size="small" style={styles.rest} />
        ) : (
          <FetchedList
            query={query}
            rows={shops}
            keyOf={keyOf}
            renderRow={renderRow}
            keyboardDismissMode="on-drag"
            keyboardShouldPersistTaps="handled"
            header={shops.length > 0 ? <Header isAround={isAround} /> : undefined}
            empty={<Notice hasSearched={!isAround || isLocated} />}
            contentContainerStyle={{ paddingBottom: floatingPinRoom() }}
          />
        )}
      </View>
    </Page>
  );
}

const Header = ({ isAround }: { isAround: boolean }) => (
  <View style={[styles.line, { borderColor: R.Colors.searchRetailerLine }]}>
    <AppText
      style={[styles.header, { color: R.Colors.addStoreSearchResultTitle }]}
      text={R.I18n.t(isAround ? 'search_nearest_store_header' : 'search_result_header')}
    />
  </View>
);

/** Says why the list is empty and what the member can do. */
function Notice({ hasSearched }: { hasSearched: boolean }) {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const style = [styles.text, { color: R.Colors.storeWarningText }];
  // A missing connection comes first, whatever was searched. "Not found" is said only when online
  // and after a search was possible.
  if (!isConnected || hasSearched) {
    const texts: LocaleKey[] = isConnected
      ? ['search_warning_not_found_retailer', 'search_warning_try_again']
      : ['error_no_internet_connection'];
    return (
      <View style={styles.rest}>
        {texts.map((key) => (
          <AppText key={key} style={style} text={R.I18n.t(key)} />
        ))}
      </View>
    );
  }
  // Reached only when online, with neither words nor a position. The unlit sign stands between the
  // two texts to show which button of the bar is meant.
  return (
    <View style={[styles.rest, styles.sentence]}>
      <AppText style={style} text={R.I18n.t('search_touch')} />
      <GPSSign isLit={false} size={20} />
      <AppText style={style} text={R.I18n.t('search_show_nearest_store')} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: 16, paddingHorizontal: 16, paddingTop: 16 },
  guide: { fontSize: 16 },
  text: { textAlign: 'center' },
  rest: { alignItems: 'center', flex: 1, gap: 4, justifyContent: 'center' },
  sentence: { flexDirection: 'row', flexWrap: 'wrap' },
  line: { borderBottomWidth: StyleSheet.hairlineWidth },
  header: { fontSize: 14, paddingVertical: 8 },
});
