/*
 * Shows store rows, area tiles and the view for an empty list in the gallery, from fixed sample
 * data. The samples range from a store with all its details to one with just an id and a name, so
 * the effect of missing and very long texts can be compared.
 */
import { View } from 'react-native';

import type { PlatformStore } from '#/core/api/types/store';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { EmptyStores } from './EmptyStores';
import { GroupAreaDefaultItem, GroupAreaFixedItem } from './GroupAreaItem';
import { StoreRow } from './StoreRow';

const shibuya: PlatformStore = {
  id: 'shibuya',
  namePublic: '焼肉 ペロリン 渋谷道玄坂店',
  address: '東京都渋谷区道玄坂2-10-12 4F',
  businessHours: '平日 17:00〜24:00（L.O. 23:30）',
  logoUrl: '/_media/brand-yakiniku.png',
  phone: '03-0129-1003',
  emailAddressPublic: 'shop004@pelorin.example',
  reservationUrl: 'https://reserve.example',
  takeoutUrl: 'https://takeout.example',
  websiteUrl: 'https://pelorin.example',
  systemSettings: [{ key: 'SHOPPING_STORE_ENABLE_TAKEOUT', value: 'true' }],
};
/**
 * The long name and address come after the spread, so they replace those of the first sample and
 * the rest stays the same.
 */
const long = {
  ...shibuya,
  namePublic: '焼肉ペロリン プレミアムガーデンテラス渋谷道玄坂上駅前本店 別館',
  address: '東京都渋谷区道玄坂上1丁目23番45号 ペロリンプレミアムガーデンテラスビルディング12階',
};
const nothing = () => undefined;
/**
 * Both tiles get this area, but only the first shows its description.
 */
const area = { title: '東京・都心', description: '新宿、渋谷、銀座、池袋、上野' };

/**
 * The bare store has no public name, so its row falls back to `name`, and the space for address
 * and hours stays empty.
 */
function Section() {
  return (
    <>
      <State name="rows" wide>
        <StoreRow store={shibuya} />
        <StoreRow store={{ id: 'bare', name: '名前だけの店舗' }} />
        <StoreRow store={long} displayRibbon displayBorder displayArrow={false} />
        <StoreRow store={shibuya} checkOutOfService />
      </State>
      <State name="areas" wide>
        <GroupAreaDefaultItem item={area} index={0} onItemPress={nothing} />
        <GroupAreaFixedItem item={area} index={1} onItemPress={nothing} />
      </State>
      <State name="no stores" wide>
        <View style={{ height: 200 }}>
          <EmptyStores />
        </View>
      </State>
    </>
  );
}

export const storeRowsSection: GallerySection = { name: 'StoreRows', Section };
