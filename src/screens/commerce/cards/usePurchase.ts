import { useRef } from 'react';
import { useStore } from 'react-redux';

import { firstAccountId, firstRetailerId } from '#/action/required';
import { fetchSubscriptions } from '#/action/subscriptions/subscriptionActions';
import type { SubscriptionProduct } from '#/core/api/types/shopping';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';

import type { CardNavigation, CardSale } from './sale';

/** The road from the buy button over the conditions and the payment page to the card. */
export function usePurchase(product: SubscriptionProduct | undefined, navigation: CardNavigation, sale: CardSale) {
  const { dispatch, getState } = useStore() as AppStore;
  const holder = sale.rootNavigation ?? navigation;
  const isBought = useRef(false);
  /** The contracts held when the payment page was opened, until it has told how that went. */
  const before = useRef<readonly string[]>(undefined);

  const heldIds = () =>
    getState()
      .subscription.listSubscription.filter((card) => card.product?.id === product?.id)
      .map(({ id }) => id);

  const finish = () => {
    // Pages may tell it in more ways than one.
    if (!product || isBought.current) return;
    isBought.current = true;
    const { onBackHandler, leftButtonHandler, onCompleteUploadCamera } = sale;
    sale.onBeforePurchasedSuccess?.({ data: product, navigation });
    sale.onPurchasedSuccess?.(product);
    if (!R.Layout.hideSubscriptionAvatar && !getState().user.avatarURI) {
      holder.navigate('MemberCardCameraScreen', { onBackHandler, leftButtonHandler, onCompleteUploadCamera });
    } else if (onCompleteUploadCamera) onCompleteUploadCamera({ navigation });
    else if (onBackHandler) onBackHandler();
    else holder.popToTop();
  };

  const pay = async () => {
    const retailerId = firstRetailerId(getState());
    const accountId = firstAccountId(getState());
    if (!product || !retailerId || !accountId) {
      Toast.show({ message: R.I18n.t('UNSPECIFIED_ERROR') });
      return;
    }
    if (before.current) {
      // The member came back from the payment without a word of it. Who has paid must not pay again.
      try {
        await dispatch(fetchSubscriptions());
      } catch (error) {
        Toast.show({ message: ErrorMessageFactory.get(error) });
        return;
      }
      if (heldIds().some((id) => !before.current?.includes(id))) return finish();
    }
    before.current = heldIds();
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
