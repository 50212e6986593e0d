/*
 * Shows the balance and check-in views in the gallery, on a fixed member instead of a live
 * session. The views take their data from the Redux store given by the Provider, so the records
 * below have to agree with each other: currencies are matched by id, and the last check-in by the
 * id of the store.
 */
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { LastCheckinView } from './LastCheckinView';
import { PointUnitView } from './PointUnitView';

const points = { id: 'point', unitShort: 'P' };
const coins = { id: 'coin', unitShort: 'コイン' };
/**
 * The name is long for a card 300 wide, so the check-in state shows how such a text fits.
 */
const store = { id: 'ginza', namePublic: '焼肉ペロリン 銀座コリドー街 炭火焼肉 本館特別個室' };
const account = {
  lastPurchaseDate: '2027-01-10',
  rewardsBalance: [
    { currency: points, redeemableBalance: 12_480 },
    { currency: coins, redeemableBalance: 7 },
  ],
};
/**
 * The order matters: the view with currencyPriority 2 shows the second currency here, the coins.
 */
const retailer = { currencyRules: [{ currency: points }, { currency: coins }] };
/**
 * The reducer ignores its actions, so the content stays the same whatever is dispatched.
 */
const member = legacy_createStore(() => ({
  user: { isLoggedIn: true, lastCheckedInStore: store.id, accounts: [{ account, retailer }], stampList: [] },
  store: { stores: [store] },
}));

/**
 * The card behind the texts is dark grey, so they are drawn in white.
 */
const white = { color: 'white' };

function Section() {
  return (
    <Provider store={member}>
      <State name="balances" wide>
        <View style={styles.card}>
          <PointUnitView
            prefix="合計"
            label="現在のポイント"
            prefixStyle={white}
            pointStyle={white}
            unitStyle={white}
          />
          <PointUnitView currencyPriority={2} height={32} pointSize={32} pointStyle={white} unitStyle={white} />
        </View>
      </State>
      <State name="last check-in" wide>
        <View style={styles.card}>
          <LastCheckinView />
        </View>
      </State>
    </Provider>
  );
}

export const balancesSection: GallerySection = { name: 'Balances', Section };

const styles = StyleSheet.create({
  card: { backgroundColor: '#303030', height: 140, justifyContent: 'space-evenly', width: 300 },
});
