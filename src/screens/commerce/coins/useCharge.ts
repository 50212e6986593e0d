import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { firstRetailerId } from '#/action/required';
import { fetchProducts, getChargeInfo } from '#/action/shopping/productActions';
import { shopHeaders } from '#/action/shopping/shopHeaders';
import { type MainNavigation, useConnectionCheck } from '#/app/gate/shell';
import type { Product } from '#/core/api/types/shopping';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { useAppSelector } from '#/core/hooks/useAppSelector';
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

  /** Asks the platform what has been charged; answers whether an open payment turned out to be booked. */
  const ask = useCallback(async (): Promise<boolean> => {
    const accountId = getState().user.currentAccountId;
    if (accountId) {
      await dispatch(getChargeInfo(accountId));
      isKnown.current = true;
    }
    const { current: open } = payment;
    payment.current = undefined;
    const charged = getState().user.accumulatedTransactionsPaymentAmount;
    const isBooked = open !== undefined && open.deposit > 0 && charged >= open.chargedBefore + open.deposit;
    if (isBooked) setDeposit(open.deposit);
    return isBooked;
  }, [dispatch, getState]);
  const asking = useRef<Promise<boolean>>(undefined);
  const settle = useCallback(
    () =>
      (asking.current ??= ask().finally(() => {
        asking.current = undefined;
      })),
    [ask],
  );
  const load = useCallback(async () => {
    await settle();
    await dispatch(fetchProducts());
  }, [dispatch, settle]);

  // Again when the connection is back: the member may have paid before it went.
  const isOnline = useAppSelector(({ connection }) => connection.isConnected);
  useFocusEffect(
    useCallback(() => {
      // What was held before stays.
      if (isOnline || isConnected()) load().catch(() => undefined);
    }, [isOnline, isConnected, load]),
  );

  const pay = async (product: Product, quantity: number) => {
    if (!isConnected()) return;
    try {
      // Nobody pays again before it is known that the last payment was none.
      if (payment.current && (await settle())) return;
    } catch (error) {
      Toast.show({ message: ErrorMessageFactory.get(error) });
      return;
    }
    // The answer may have come when the member was elsewhere.
    if (!navigation.isFocused()) return;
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
  return { pay: (product: Product, quantity: number) => void pay(product, quantity), deposit };
}
