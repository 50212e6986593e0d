import { NavigationContainer } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, Image, Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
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
import { markersInRegion } from '#/uikit/map/markersInRegion';
import { SearchMapView } from '#/uikit/map/SearchMapView';
import { useSearchMapMarkers } from '#/uikit/map/useSearchMapMarkers';
import { edition } from '#edition';

// The address says what the page opens at a touch: the app's list, map or search of 3,000 stores, or the plainest of
// the like.
const query = new URLSearchParams(location.search);
const isPlain = query.has('plain');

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
const region = { latitude: 0, longitude: 0, latitudeDelta: 0.0918, longitudeDelta: 0.0922 };

/** Rows of the same pictures, texts and buttons as the app's, which do nothing. */
function PlainList() {
  const [bold, regular] = [{ fontFamily: R.Fonts.bold }, { fontFamily: R.Fonts.regular }];
  return (
    <FlatList
      testID="list_store_view"
      data={stores}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <Image source={R.Images.ic_placeholder} style={styles.picture} />
          <View style={styles.column}>
            <View style={styles.line}>
              <Text numberOfLines={2} style={[styles.name, bold]}>
                {item.namePublic}
              </Text>
              <Image source={R.Images.ic_placeholder} style={styles.logo} />
            </View>
            <Text numberOfLines={1} style={[styles.detail, regular]}>
              {item.address}
            </Text>
            <View style={styles.line}>
              {[item.phone, '予約'].map((title) => (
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
      )}
    />
  );
}

const keyOf = ({ id }: StoreRecord) => id;
const renderFound = ({ item }: { item: StoreRecord }) => (
  <RetailerItemView data={item} loading={false} onPress={nothing} />
);

function PlainSearch() {
  const [text, setText] = useState('');
  return (
    <View style={styles.page}>
      <TextInput value={text} onChangeText={setText} />
      <FlatList data={stores} keyExtractor={keyOf} renderItem={renderFound} />
    </View>
  );
}

function PlainMap() {
  const [drawn] = useState(() => markersInRegion(stores, [], region));
  const markers = useSearchMapMarkers({ stores: drawn, onMarkerPressed: nothing });
  return <MapView initialRegion={region} {...markers} style={styles.page} />;
}

const OurList = () => (
  <BasicStoreList
    stores={stores}
    fetching={false}
    fetchStores={nothing}
    onScroll={nothing}
    rootNavigation={undefined as never}
  />
);

const pages = {
  list: isPlain ? PlainList : OurList,
  map: isPlain ? PlainMap : SearchMapView,
  search: isPlain ? PlainSearch : AddRetailerView,
};
const Page = pages[query.has('map') ? 'map' : query.has('search') ? 'search' : 'list'];
const Tabs = createSegmentNavigator();
const Segments = createSegmentNavigator();

function Opening() {
  const [isOpen, setOpen] = useState(false);
  if (isOpen) return <Page />;
  return (
    <Pressable testID="open" onPress={() => setOpen(true)}>
      <Text>開く</Text>
    </Pressable>
  );
}

/** As in a tab of the app: a page there does not wait until it has slid in. */
const InTab = () => (
  <Segments.Navigator renderBar={() => null}>
    <Segments.Screen name="Opening" component={Opening} />
  </Segments.Navigator>
);

void persistor.ready.then(() => {
  R.load(edition.resources);
  store.dispatch(FetchStoreListAction.of({ stores, retailers: [], brands: [], genres: [], areas: [] }));
  store.dispatch(ConnectivityChangeAction.of({ isConnected: true }));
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
