/*
 * Shows 3,000 generated stores in one page that the address selects, and lets a measurement open
 * and close this page and time it. The stores go into the Redux store before the mount, and the
 * plain versions read the same array directly. `Opening` starts closed with a short text, and
 * `window.showStores` then swaps this text for the page or back. Closing unmounts the page, so the
 * next opening builds it from nothing.
 */
import { NavigationContainer } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, Image, StyleSheet, Text, TextInput, View } from 'react-native';
import { Provider } from 'react-redux';

import { ApiService } from '#/core/api/ApiService';
import type { StoreRecord } from '#/database/records/store';
import { MapView } from '#/platform/map';
import { mountRoot } from '#/platform/root';
import { R } from '#/resource/registry';
import { AddRetailerView } from '#/screens/store/join/AddRetailerView';
import { RetailerItemView } from '#/screens/store/join/RetailerItemView';
import { BasicStoreList } from '#/screens/store/list/BasicStoreList';
import { createSegmentNavigator } from '#/screens/store/list/segmentNavigator';
import { ConnectivityChangeAction, FetchStoreListAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { fetched } from '#/uikit/lists/FetchedList';
import { LongList } from '#/uikit/lists/LongList';
import { markersInRegion } from '#/uikit/map/markersInRegion';
import { SearchMapView } from '#/uikit/map/SearchMapView';
import { useSearchMapMarkers } from '#/uikit/map/useSearchMapMarkers';
import { edition } from '#edition';

import { painted } from './painted';

// The address decides what the page opens: the app's list, map or search of 3,000 stores, or the simplest version of
// the same.
const query = new URLSearchParams(location.search);
const isPlain = query.has('plain');

/**
 * A grid of 60 columns and 50 rows, with coordinates as strings. Store 61 is in column 1 of row 1,
 * at about -0.0386 and -0.0374. Both coordinates stay between -0.04 and about 0.04. The cast is
 * needed because only some fields of a record are filled.
 */
const stores = Array.from(
  { length: 3000 },
  (_, index) =>
    ({
      id: `store-${index}`,
      namePublic: `焼肉 ペロリン ${index}号店`,
      address: '東京都渋谷区道玄坂1-2-3',
      phone: '03-0129-1000',
      reservationUrl: 'https://reserve.example',
      mapX: `${-0.04 + (index % 60) / 740}`,
      mapY: `${0.001 - 0.04 + Math.floor(index / 60) / 620}`,
      retailerId: 'retailer',
    }) as StoreRecord,
);
const nothing = () => undefined;
/**
 * Reaches about 0.046 from the centre in each direction, so the whole grid of stores lies inside
 * and the plain map has to draw all of them.
 */
const region = { latitude: 0, longitude: 0, latitudeDelta: 0.0918, longitudeDelta: 0.0922 };

const keyOf = ({ id }: StoreRecord) => id;

/** The same pictures, texts and buttons as in the app's row, but the buttons do nothing. */
function PlainRow({ store: { namePublic, address, phone } }: { store: StoreRecord }) {
  // Read while rendering, not in `styles`, because the resources are loaded only after this module
  // has run.
  const [bold, regular] = [{ fontFamily: R.Fonts.bold }, { fontFamily: R.Fonts.regular }];
  return (
    <View style={styles.row}>
      <Image source={R.Images.ic_placeholder} style={styles.picture} />
      <View style={styles.column}>
        <View style={styles.line}>
          <Text numberOfLines={2} style={[styles.name, bold]}>
            {namePublic}
          </Text>
          <Image source={R.Images.ic_placeholder} style={styles.logo} />
        </View>
        <Text numberOfLines={1} style={[styles.detail, regular]}>
          {address}
        </Text>
        <View style={styles.line}>
          {[phone, '予約'].map((title) => (
            <View key={title} style={styles.button}>
              <Text style={styles.title}>●</Text>
              <Text numberOfLines={1} style={[styles.title, regular]}>
                {title}
              </Text>
            </View>
          ))}
        </View>
      </View>
    </View>
  );
}
/**
 * Defined once outside the component, so the list gets the same function at each render.
 */
const renderPlain = (item: StoreRecord) => <PlainRow store={item} />;

const PlainList = () => <LongList testID="list_store_view" rows={stores} keyOf={keyOf} renderRow={renderPlain} />;

/** React Native's own list. It draws its first rows at once, but new rows come late when it is scrolled. */
const BasicList = () => (
  <FlatList
    testID="list_store_view"
    data={stores}
    keyExtractor={keyOf}
    renderItem={({ item }) => <PlainRow store={item} />}
  />
);

/**
 * Uses the app's own row, so the plain search differs from the app's in what surrounds the rows,
 * not in the rows.
 */
const renderFound = ({ item }: { item: StoreRecord }) => (
  <RetailerItemView data={item} loading={false} onPress={nothing} />
);

/**
 * Typing changes only the input. The list gets the same array and the same functions again and
 * still shows all stores.
 */
function PlainSearch() {
  const [text, setText] = useState('');
  return (
    <View style={styles.page}>
      <TextInput value={text} onChangeText={setText} />
      <FlatList data={stores} keyExtractor={keyOf} renderItem={renderFound} />
    </View>
  );
}

/**
 * The initializer of `useState` runs once per mount. The markers are therefore chosen anew at each
 * opening, which counts in its time, but not when the map moves.
 */
function PlainMap() {
  const [drawn] = useState(() => markersInRegion(stores, [], region));
  const markers = useSearchMapMarkers({ stores: drawn, onMarkerPressed: nothing });
  return <MapView initialRegion={region} {...markers} style={styles.page} />;
}

/**
 * There is no root navigation here, so a measurement must not press anything that would use it.
 */
const OurList = () => (
  <BasicStoreList stores={stores} query={fetched} onScroll={nothing} rootNavigation={undefined as never} />
);

/**
 * `basic` matters only for the list, where it wins over `plain`. `?map&basic` still opens the
 * app's map.
 */
const pages = {
  list: query.has('basic') ? BasicList : isPlain ? PlainList : OurList,
  map: isPlain ? PlainMap : SearchMapView,
  search: isPlain ? PlainSearch : AddRetailerView,
};
/**
 * With both parameters, `map` wins over `search`, and the list opens without either. The choice is
 * made once per load, so another page needs another address.
 */
const Page = pages[query.has('map') ? 'map' : query.has('search') ? 'search' : 'list'];
/**
 * Created outside the components: a navigator made during a render would be a new component type
 * each time, and React would mount everything below it again.
 */
const Tabs = createSegmentNavigator();
const Segments = createSegmentNavigator();

declare global {
  interface Window {
    /** Opens or closes the page. Resolves with the milliseconds until the element has appeared or disappeared. */
    showStores(isOpen: boolean, selector: string): Promise<number>;
  }
}

/**
 * Each render sets the function on `window` again. It exists as soon as the text with the test id
 * "ready" is there, so wait for that before the first call.
 */
function Opening() {
  const [isOpen, setOpen] = useState(false);
  window.showStores = async (next, selector) => {
    const start = performance.now();
    setOpen(next);
    // Opening waits until the selector finds something, closing until it finds nothing. The
    // selector must therefore match only what the page itself draws. If the wanted state is
    // already reached, this ends after the first frame.
    await painted(() => (document.querySelector(selector) !== null) === next);
    return performance.now() - start;
  };
  return isOpen ? <Page /> : <Text testID="ready">焼肉</Text>;
}

/** As in a tab of the app, where a page does not wait for a slide-in animation. */
const InTab = () => (
  <Segments.Navigator renderBar={() => null}>
    <Segments.Screen name="Opening" component={Opening} />
  </Segments.Navigator>
);

// The order matters: the plain rows need the fonts when they render, and the app's pages should
// find the stores and the connection at their first render, not get them in a later one.
void persistor.ready.then(() => {
  R.load(edition.resources);
  store.dispatch(FetchStoreListAction.of({ stores, retailers: [], brands: [], genres: [], areas: [] }));
  store.dispatch(ConnectivityChangeAction.of({ isConnected: true }));
  // Answers every search at once with all stores, whatever the text, so that no time of a network
  // or server is measured.
  ApiService.searchStores = async () => ({ status: 0, data: stores });
  mountRoot('Stores', () => (
    <Provider store={store}>
      <NavigationContainer>
        <Tabs.Navigator renderBar={() => null}>
          <Tabs.Screen name="Stores" component={InTab} />
        </Tabs.Navigator>
      </NavigationContainer>
    </Provider>
  ));
});

/**
 * A plain row is 117 high: the picture's 109 and 8 of padding. In the column, two lines of name
 * (44), the address (17) and the buttons (32) take 93, which leaves two gaps of 8.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { flexDirection: 'row', gap: 8, height: 117, paddingBottom: 8, paddingHorizontal: 8 },
  picture: { height: 109, width: 138 },
  column: { flex: 1, justifyContent: 'space-between' },
  line: { flexDirection: 'row', gap: 8, justifyContent: 'space-between' },
  name: { flexShrink: 1, fontSize: 16, lineHeight: 22 },
  logo: { height: 32, width: 32 },
  detail: { fontSize: 12, lineHeight: 17 },
  button: {
    alignItems: 'center',
    backgroundColor: '#BF0200',
    borderRadius: 4,
    flex: 1,
    flexDirection: 'row',
    gap: 4,
    height: 32,
    justifyContent: 'center',
  },
  title: { color: 'white', fontSize: 10 },
});
