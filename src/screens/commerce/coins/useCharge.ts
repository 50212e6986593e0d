import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { firstRetailerId } from '#/action/required';
import { fetchProducts, getChargeInfo } from '#/action/shopping/productActions';
import { shopHeaders } from '#/action/shopping/shopHeaders';
import { type MainNavigation, useConnectionCheck } from '#/app/gate/shell';
import type { Product } from '#/core/api/types/shopping';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';

import { depositOf } from './charge';

interface Payment {
  deposit: number;
  /** All that the member had charged before, as the platform said. */
  chargedBefore: number;
}

/**
 * Pays for coins on the chain's page. What the platform has booked counts: a member who comes back without the page's
 * answer hears of the coins all the same, and has no reason to pay again.
 */
export function useCharge() {
  const { dispatch, getState } = useStore() as AppStore;
  const navigation = useNavigation<MainNavigation>();
  const isConnected = useConnectionCheck();
  const [deposit, setDeposit] = useState<number>();
  const payment = useRef<Payment>(undefined);
  const isKnown = useRef(false);

  const load = useCallback(async () => {
    const accountId = getState().user.currentAccountId;
    if (accountId) {
      await dispatch(getChargeInfo(accountId));
      isKnown.current = true;
    }
    const { current: open } = payment;
    payment.current = undefined;
    const charged = getState().user.accumulatedTransactionsPaymentAmount;
    if (open && open.deposit > 0 && charged >= open.chargedBefore + open.deposit) setDeposit(open.deposit);
    await dispatch(fetchProducts());
  }, [dispatch, getState]);

  useFocusEffect(
    useCallback(() => {
      // What was held before stays.
      if (isConnected()) load().catch(() => undefined);
    }, [isConnected, load]),
  );

  const pay = (product: Product, quantity: number) => {
    if (!isConnected()) return;
    const state = getState();
    const paid = depositOf(product, quantity);
    payment.current = isKnown.current
      ? { deposit: paid, chargedBefore: state.user.accumulatedTransactionsPaymentAmount }
      : undefined;
    navigation.navigate('WebPage', {
      url: `${ConfigLoader.activeEnv()?.CUSTOMER_URL ?? ''}/views/shopping/creditCard`,
      headers: shopHeaders({
        retailerId: firstRetailerId(state) ?? '',
        accountId: state.user.currentAccountId ?? '',
        productId: product.id,
        quantity,
        shoppingType: 'CHARGE',
      }),
      useTopBar: true,
      topBarTitle: R.I18n.t('coin_title'),
      orderPlaceCallback() {
        payment.current = undefined;
        setDeposit(paid);
      },
      cancelCallback: NavigationService.goBack,
    });
  };
  return { pay, deposit };
}
