import { useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { firstAccountId, firstRetailerId } from '#/action/required';
import type { SubscriptionProduct } from '#/core/api/types/shopping';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';

import { endPurchase, findOpenPurchase, isPaid, notePurchase } from './purchases';
import type { CardNavigation, CardSale } from './sale';

/** The road from the buy button over the conditions and the payment page to the card. */
export function usePurchase(product: SubscriptionProduct | undefined, navigation: CardNavigation, sale: CardSale) {
  const { dispatch, getState } = useStore() as AppStore;
  const holder = sale.rootNavigation ?? navigation;
  const isBought = useRef(false);
  /** Whether an earlier payment went through. */
  const [isChecking, setChecking] = useState(false);

  const finish = () => {
    // Pages may tell it in more ways than one.
    if (!product || isBought.current) return;
    isBought.current = true;
    void dispatch(endPurchase(product.id));
    const { onBackHandler, leftButtonHandler, onCompleteUploadCamera } = sale;
    sale.onBeforePurchasedSuccess?.({ data: product, navigation });
    sale.onPurchasedSuccess?.(product);
    if (!R.Layout.hideSubscriptionAvatar && !getState().user.avatarURI) {
      holder.navigate('MemberCardCameraScreen', { onBackHandler, leftButtonHandler, onCompleteUploadCamera });
    } else if (onCompleteUploadCamera) onCompleteUploadCamera({ navigation });
    else if (onBackHandler) onBackHandler();
    else holder.popToTop();
  };

  /** Who has paid must not pay again, though the app never heard of it. */
  const hasPaid = async (productId: string): Promise<boolean> => {
    const open = await dispatch(findOpenPurchase(productId));
    if (!open) return false;
    setChecking(true);
    return dispatch(isPaid(productId, open)).finally(() => setChecking(false));
  };

  const pay = async () => {
    const retailerId = firstRetailerId(getState());
    const accountId = firstAccountId(getState());
    if (!product || !retailerId || !accountId) {
      Toast.show({ message: R.I18n.t('UNSPECIFIED_ERROR') });
      return;
    }
    try {
      if (await hasPaid(product.id)) {
        Toast.show({ message: R.I18n.t('member_card_already_paid') });
        return finish();
      }
    } catch (error) {
      Toast.show({ message: ErrorMessageFactory.get(error) });
      return;
    }
    await dispatch(notePurchase(product.id));
    navigation.navigate('WebPage', {
      url: ConfigLoader.activeEnv()?.CUSTOMER_URL,
      cookies: { retailerId, accountId, productId: product.id },
      command: R.Constants.webviewPaymentSubscriptionCmd,
      useTopBar: true,
      topBarTitle: sale.paymentTitle ?? R.I18n.t('capture_header'),
      scrollEnabled: true,
      goBackToRoot: false,
      callback() {
        finish();
        // Never done: the page has left with its stack, and its own step back would close another one.
        return new Promise(() => undefined);
      },
      cancelCallback: () => holder.popToTop(),
    });
  };

  const isOffline = (): boolean => {
    const { isConnected } = getState().connection;
    if (!isConnected) Toast.show({ message: R.I18n.t('error_no_internet_connection') });
    return !isConnected;
  };

  return {
    isChecking,
    buy() {
      if (isOffline()) return;
      navigation.navigate('PolicyView', {
        argeeCallback: () => void pay(),
        disArgeeCallback: sale.disargeeHandler ?? (() => holder.goBack()),
        title: R.I18n.t('purchase_agreement'),
        htmlString: product?.subscription?.contractPolicy,
      });
    },
    use() {
      if (!isOffline() && product) sale.onUseSubscription?.(product);
    },
  };
}
