/*
 * Shows the coupon picker and the code search bar in the gallery with made-up data. The picker is
 * drawn filled, empty and loading, each time inside a small Redux store of its own, so no real
 * member state is needed.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import type { CouponClaimEntry } from '#/core/api/types/coupon';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { HumanCodeSearchBar } from './HumanCodeSearchBar';
import { ShoppingDiscountCouponList } from './ShoppingDiscountCouponList';

const entry = (id: string, title: string): CouponClaimEntry => ({
  accountId: 'account',
  coupon: { id, title, subtitle: 'お取り寄せ限定', redeemStrategy: 'SHOPPING_DISCOUNT', displayUsage: 'TAKE_OUT' },
  claimable: { claimId: id, redeemRequirementsSatisfied: true, redeemsLeft: 1 },
});
const entries = [entry('a', 'オンラインショップ 10%OFF'), entry('b', 'はじめてのお取り寄せに使える送料無料クーポン')];

function Picker(props: { couponData: CouponClaimEntry[]; loading?: boolean }) {
  // The initialiser function makes the store once per mounted picker; creating it in the render
  // body would hand the provider a new store at each render. The reducer ignores its actions and
  // returns the same content each time, so dispatching a plain action here changes nothing that is
  // shown.
  const [state] = useState(() =>
    legacy_createStore(() => ({
      store: { stores: [] },
      user: { humanCodeCouponIds: [], currentAccountId: 'account', couponProductMapping: {} },
      connection: { isConnected: true },
    })),
  );
  return (
    <Provider store={state}>
      <ShoppingDiscountCouponList {...props} changeCouponMode />
    </Provider>
  );
}

export const couponPickerSection: GallerySection = {
  name: 'CouponPicker',
  // The empty and the loading picker both get no coupons and differ only in the loading flag.
  Section: () => (
    <>
      <State name="coupons for an order" wide>
        <Picker couponData={entries} />
      </State>
      <State name="none" wide>
        <Picker couponData={[]} />
      </State>
      <State name="on their way" wide>
        <Picker couponData={[]} loading />
      </State>
      <State name="search by code" wide>
        <View>
          <HumanCodeSearchBar enabled />
        </View>
      </State>
    </>
  ),
};
