/*
 * Renders the ordering controls next to each other from fixed sample data, as one section of the
 * gallery. Plain rows and cards get a handler that does nothing, so a press changes nothing. The
 * addresses, the question and the charged card sit in small components of their own, because they
 * need state to open and close. Variants of a control stand together in one `State`, so that a
 * long name, a closed store or a disabled row can be compared with the normal look.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Product } from '#/core/api/types/shopping';
import type { StoreRecord } from '#/database/records/store';
import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { ChargedCard } from './coins/ChargedCard';
import { ProductRow } from './coins/CoinListView';
import { AddressItemView } from './delivery/AddressItemView';
import { OptionButton } from './delivery/OptionButton';
import { StoreCard } from './delivery/StoreListView';
import { QuestionCard } from './shop/QuestionCard';
import { TakeoutStoreRow } from './takeout/TakeoutStoreRow';

const nothing = () => undefined;

/**
 * The cast lets this object stand for a full record with only some of its fields. A control that
 * starts to read another field finds `undefined` here until the field is added.
 */
const store = {
  id: 'store',
  namePublic: '焼肉 ペロリン 新橋店',
  address: '東京都港区新橋2-1-1 ペロリンビル1階',
  businessHours: '11:00〜23:00\n年中無休',
  bannerUrl: '/_media/store-1.jpg',
  logoUrl: '/_media/brand-yakiniku.png',
  receiving: true,
} as StoreRecord;
/**
 * Spreading copies the record, so `store` keeps its short name. Both share the id `store`, which
 * is harmless while the samples are written out one by one and not keyed by id.
 */
const longStore = { ...store, namePublic: `${store.namePublic} 新橋駅前日比谷口アネックス別館`, logoUrl: '' };

const pack: Product = { id: 'pack', title: '5,000円チャージ', subtitle: '5,500コイン', price: '5000' };
/**
 * Unlike `pack`, it has a `code` and no `price`, because the member still has to name the amount.
 */
const anyAmount: Product = {
  id: 'any',
  title: '金額を指定してチャージ',
  subtitle: '1,000円単位',
  code: 'amount-specification',
};

/**
 * One short and one long address. The text doubles as React key and item key, so no two entries
 * may be equal.
 */
const addresses = [
  '東京都渋谷区道玄坂1-2-3',
  '東京都千代田区丸の内1-9-1 丸の内中央ビルディング12階 ペロリン株式会社 受付',
];

function Addresses() {
  // Both rows share this one key. What a row reports on opening goes back to every row as
  // `openingDeleteKey`, so a row can tell when another one has opened.
  const [openKey, setOpenKey] = useState('');
  return addresses.map((address) => (
    <AddressItemView
      key={address}
      item={{ key: address, remoteId: address, address, addressKeyCode: '', selected: false }}
      onItemPress={nothing}
      onItemRowOpen={setOpenKey}
      onItemRowDeletePress={nothing}
      openingDeleteKey={openKey}
    />
  ));
}

function Question() {
  const [isAsked, setAsked] = useState(false);
  // Both choices just close the card, as the sample has nothing to lose or to open.
  const close = () => setAsked(false);
  return (
    <>
      <OptionButton
        iconName={R.IconName.ic_alert}
        title="question 開く"
        testID="question"
        onPress={() => setAsked(true)}
      />
      <QuestionCard
        visible={isAsked}
        message={R.I18n.t('delivery_reset_takeout_webpage_message')}
        icon={R.IconName.ic_alert}
        stay={{ title: R.I18n.t('not_move'), onPress: close }}
        go={{ title: R.I18n.t('move'), onPress: close }}
      />
    </>
  );
}

/**
 * The card is mounted only while it is shown, so each opening starts it afresh. `QuestionCard`
 * above stays mounted and is switched by `visible` instead.
 */
function Charged() {
  const [isShown, setShown] = useState(false);
  return (
    <>
      <OptionButton iconName={R.IconName.ic_point} title="coins 開く" testID="coins" onPress={() => setShown(true)} />
      {isShown && <ChargedCard coins="3,300コイン" onClose={() => setShown(false)} />}
    </>
  );
}

/** The controls of takeout, delivery and coins. */
export const orderingSection: GallerySection = {
  name: 'Ordering',
  // The samples differ in one or two values on purpose: the third takeout row is not receiving
  // orders, and the second delivery card has no `waiting` and is not in the app.
  Section: () => (
    <>
      <State name="stores for takeout" wide>
        <TakeoutStoreRow store={store} index={0} onPress={nothing} />
        <TakeoutStoreRow store={longStore} index={1} onPress={nothing} />
        <TakeoutStoreRow store={{ ...store, receiving: false }} index={2} onPress={nothing} />
      </State>
      <State name="stores that deliver" wide>
        <StoreCard
          item={{ area: { id: 'a', storeId: 'store', waiting: 40 }, store, isInApp: true }}
          onPress={nothing}
        />
        <StoreCard item={{ area: { id: 'b', storeId: 'store' }, store: longStore, isInApp: false }} onPress={nothing} />
      </State>
      <State name="addresses" wide>
        <Addresses />
      </State>
      <State name="coins to charge" wide>
        <View style={styles.coins}>
          <ProductRow product={pack} disabled={false} onPress={nothing} />
          <ProductRow product={anyAmount} disabled={false} onPress={nothing} />
          <ProductRow product={pack} disabled onPress={nothing} />
        </View>
      </State>
      <State name="cards" wide>
        <Question />
        <Charged />
      </State>
    </>
  ),
};

const styles = StyleSheet.create({ coins: { backgroundColor: '#f1f2f3', paddingVertical: 8 } });
