/*
 * Draws the contract item in the gallery, once for each look it can take: renewing, cancelled, in
 * colours of its own, with long texts in large type, and with almost no data. All states share the
 * fixed samples below. The section wraps them in a provider with its own store, so they do not
 * depend on the state of the running app.
 */
import { useState } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import type { SubscriptionContract } from '#/core/api/types/shopping';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { LargeText } from '#/uikit/gallery/LargeText';
import { State } from '#/uikit/gallery/State';

import { ContractItemView } from './ContractItemView';

const contract: SubscriptionContract = {
  id: 'contract',
  renewOnExpiration: true,
  validFrom: '2026-12-07T00:00:00',
  validTo: '2027-01-06T23:59:59',
  subscriptionStart: '2026-03-07T10:20:00',
  nextBillingDate: '2027-01-07T00:00:00',
  subscription: { id: 'plan', priceSuffix: '／月（税込）' },
  product: {
    id: 'card',
    title: '焼肉プレミアムカード',
    subtitle: '1日1杯ドリンク無料',
    price: '1,980',
    categories: [{ id: 'drinks' }],
  },
};
/**
 * Spreading the outer contract is not enough. `product` is replaced as a whole, so its price and
 * categories have to be spread in again.
 */
const longest: SubscriptionContract = {
  ...contract,
  product: {
    ...contract.product,
    id: 'long',
    title: 'ペロリン会員限定・平日ランチ食べ放題プレミアムカード（大人2名さま・お子さま3名さま）',
    subtitle: '平日11:00から15:00まで、全店舗でご利用いただけます。祝日は対象外です。',
  },
};

function Section() {
  // The initializer runs once per mounted section, so every render hands the same store to the
  // provider. The category id matches the one in `contract.product.categories`.
  const [store] = useState(() =>
    legacy_createStore(() => ({
      subscription: { listCategory: [{ id: 'drinks', mediaURL: '/_media/category-drink.png' }] },
    })),
  );
  return (
    <Provider store={store}>
      <State name="renewing" wide>
        <ContractItemView data={contract} />
      </State>
      <State name="cancelled" wide>
        <ContractItemView data={{ ...contract, renewOnExpiration: false }} />
      </State>
      <State name="in the product's colours" wide>
        <ContractItemView
          data={contract}
          textColor="#00695C"
          activeBackgroundColor="#FFFFFF"
          activeTextColor="#00695C"
        />
      </State>
      <State name="longest, large" wide>
        <LargeText>
          <ContractItemView data={longest} />
        </LargeText>
      </State>
      <State name="without price and dates" wide>
        <ContractItemView data={{ id: 'bare', renewOnExpiration: true, product: { id: 'bare', title: 'カード' } }} />
      </State>
    </Provider>
  );
}

export const contractsSection: GallerySection = { name: 'Contracts', Section };
