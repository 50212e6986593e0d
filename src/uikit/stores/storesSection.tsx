/*
 * Shows the list of favourites in the gallery in its normal, order and empty states, and a single
 * busy row. All lists go through `List`, which acts as a logged-in member and passes a finished
 * fetch, so no server is needed for the stores.
 */
import { View } from 'react-native';

import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { Online } from '#/uikit/gallery/Online';
import { State } from '#/uikit/gallery/State';
import { fetched } from '#/uikit/lists/FetchedList';

import type { ListedFavorite } from './favoriteRows';
import { FavoriteStoreList } from './FavoriteStoreList';
import { SimpleStoreItemView } from './SimpleStoreItemView';

/**
 * Fields in `more` come last and replace the defaults, even the name built from `id`.
 */
const store = (id: string, more: Partial<ListedFavorite> = {}): ListedFavorite => ({
  id,
  name: `焼肉ペロリン ${id}店`,
  accountId: 'account',
  address: '東京都渋谷区神宮前1-2-3',
  businessHours: '17:00〜24:00',
  ...more,
});
const long = store('長い名前の', {
  name: '焼肉ペロリン プレミアムガーデンテラス渋谷道玄坂上駅前本店',
  address: '東京都渋谷区道玄坂上1丁目23番45号 ペロリンプレミアムガーデンテラスビルディング12階',
});
/**
 * In the order mode two rows remain: 渋谷 is open, and 新宿 is marked closed because it lacks
 * `receiving`. The long one drops out, as it has no setting or address for orders.
 */
const favorites = [
  store('渋谷', { systemSettingEnableTakeout: true, receiving: true }),
  store('新宿', { systemSettingEnableTakeout: true }),
  long,
];

/**
 * `done` follows 300 ms after a press, so the locked rows and the spinner can be seen before the
 * list is released.
 */
function List({ stores, forOrders }: { stores: ListedFavorite[]; forOrders?: boolean }) {
  return (
    <View style={{ height: 320 }}>
      <Online>
        <FavoriteStoreList
          favoriteStores={stores}
          isLoggedIn
          checkOutOfService={forOrders}
          query={fetched}
          onItemClicked={(_store, done) => setTimeout(done, 300)}
        />
      </Online>
    </View>
  );
}

export const storesSection: GallerySection = {
  name: 'Stores',
  // The busy row is not disabled, so it still accepts presses, which do nothing here.
  Section: () => (
    <>
      <State name="favourites" wide>
        <List stores={favorites} />
      </State>
      <State name="favourites to order from" wide>
        <List stores={favorites} forOrders />
      </State>
      <State name="no favourites" wide>
        <List stores={[]} />
      </State>
      <State name="busy, above a dashed line" wide>
        <SimpleStoreItemView data={long} onItemClicked={() => undefined} loading bottomDashLine />
      </State>
    </>
  ),
};
