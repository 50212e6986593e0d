/*
 * Leads a coin payment from the chosen product to the web page and back. `pay` first asks
 * `usePaymentPage` whether the page may open, then navigates with the order in the headers. The
 * web page answers through one of two callbacks, and both end the visit before anything else
 * happens.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { shopHeaders } from '#/action/shopping/shopHeaders';
import { type MainNavigation } from '#/app/gate/shell';
import type { Product } from '#/core/api/types/shopping';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { useConnectionCheck } from '#/core/connectionCheck';
import { useAppStore } from '#/core/hooks/useAppStore';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import { currentOrFirstAccount } from '#/store/selectors/membership';

import { usePaymentPage } from '../usePaymentPage';
import { depositOf } from './charge';
import { coinCharges } from './charges';

/** Opens the chain's web page on which members pay for coins. `deposit`: what was paid, once the page reports it. */
export function useCharge() {
  const { getState } = useAppStore();
  const navigation = useNavigation<MainNavigation>();
  const isConnected = useConnectionCheck();
  const [deposit, setDeposit] = useState<number>();
  const { isChecking, enter } = usePaymentPage();

  const pay = async (product: Product, quantity: number) => {
    if (!isConnected()) return;
    const entry = currentOrFirstAccount(getState());
    const accountId = entry?.account.id ?? '';
    const close = NavigationService.goBack;
    const page = await enter({ payments: coinCharges, what: { accountId, name: R.I18n.t('coin_title') }, close });
    if (!page) return;
    // `page.route` is spread after the address, headers and title, so a field of the same name in
    // it wins. The two callbacks come later and stay as written here.
    navigation.navigate('WebPage', {
      url: `${ConfigLoader.activeEnv()?.CUSTOMER_URL ?? ''}/views/shopping/creditCard`,
      headers: shopHeaders({
        retailerId: entry?.retailer.id ?? '',
        accountId,
        productId: product.id,
        quantity,
        shoppingType: 'CHARGE',
      }),
      useTopBar: true,
      topBarTitle: R.I18n.t('coin_title'),
      ...page.route,
      orderPlaceCallback() {
        page.end();
        // Six units at a price of 500 set a deposit of 3000. Nothing navigates back here, so the
        // caller must react to `deposit`.
        setDeposit(depositOf(product, quantity));
      },
      cancelCallback() {
        page.end();
        close();
      },
    });
  };
  // The caller gets no promise to wait for. It follows the payment through `isChecking` and
  // `deposit`.
  return { pay: (product: Product, quantity: number) => void pay(product, quantity), deposit, isChecking };
}
