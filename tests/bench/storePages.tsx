import { NavigationContainer } from '@react-navigation/native';
import { useState } from 'react';
import { FlatList, Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { Provider } from 'react-redux';

import type { StoreRecord } from '#/database/records/store';
import { MapView } from '#/platform/map';
import { mountRoot } from '#/platform/root';
import { R } from '#/resource/registry';
import { BasicStoreList } from '#/screens/store/list/BasicStoreList';
import { createSegmentNavigator } from '#/screens/store/list/segmentNavigator';
import { FetchStoreListAction } from '#/store/actionTypes';
import { persistor, store } from '#/store/store';
import { markersInRegion } from '#/uikit/map/markersInRegion';
import { SearchMapView } from '#/uikit/map/SearchMapView';
import { useSearchMapMarkers } from '#/uikit/map/useSearchMapMarkers';
import { edition } from '#edition';

// The address says what the page opens at a touch: the app's list or map of 3,000 stores, or the plainest of the like.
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

function PlainList() {
  return (
    <FlatList
      testID="list_store_view"
      data={stores}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <Image source={R.Images.ic_placeholder} style={styles.picture} />
          <View>
            <Text>{item.namePublic}</Text>
            <Text>{item.address}</Text>
            <Text>{item.phone}</Text>
          </View>
        </View>
      )}
    />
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

const pages = { list: isPlain ? PlainList : OurList, map: isPlain ? PlainMap : SearchMapView };
const Page = pages[query.has('map') ? 'map' : 'list'];
const Tabs = createSegmentNavigator();

function Opening() {
  const [isOpen, setOpen] = useState(false);
  if (isOpen) return <Page />;
  return (
    <Pressable testID="open" onPress={() => setOpen(true)}>
      <Text>開く</Text>
    </Pressable>
  );
}

void persistor.ready.then(() => {
  R.load(edition.resources);
  store.dispatch(FetchStoreListAction.of({ stores, retailers: [], brands: [], genres: [], areas: [] }));
  mountRoot('Stores', () => (
    <Provider store={store}>
      <NavigationContainer>
        <Tabs.Navigator renderBar={() => null}>
          <Tabs.Screen name="Stores" component={Opening} />
        </Tabs.Navigator>
      </NavigationContainer>
    </Provider>
  ));
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { flexDirection: 'row', height: 117 },
  picture: { height: 109, width: 138 },
});
