import { useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { firstAccountId, firstRetailerId } from '#/action/required';
import type { SubscriptionProduct } from '#/core/api/types/shopping';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';

import { cardPurchases } from './purchases';
import type { CardNavigation, CardSale } from './sale';

/** The last payment may still arrive. Whether the member pays again all the same. */
const confirmPayment = (): Promise<boolean> =>
  new Promise((resolve) => {
    const isShown = Popup.show({
      message: R.I18n.t('member_card_payment_unsure'),
      options: [
        { text: R.I18n.t('booking_wait'), style: 'cancel', onPress: () => resolve(false) },
        { text: R.I18n.t('booking_pay_again'), onPress: () => resolve(true) },
      ],
      _onDismiss: () => resolve(false),
    });
    if (!isShown) resolve(false);
  });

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
    void cardPurchases.leave({ accountId: firstAccountId(getState()) ?? '', productId: product.id });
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
  const mayPay = async (purchase: { accountId: string; productId: string }, isSure = false): Promise<boolean> => {
    const visit = await cardPurchases.visit({ dispatch, getState }, purchase, isSure);
    if (visit.kind === 'unsure') return (await confirmPayment()) && mayPay(purchase, true);
    if (visit.kind === 'refused') Toast.show({ message: ErrorMessageFactory.get(visit.error) });
    if (visit.kind === 'booked') {
      Toast.show({ message: R.I18n.t('member_card_already_paid') });
      finish();
    }
    return visit.kind === 'free';
  };

  const pay = async () => {
    const retailerId = firstRetailerId(getState());
    const accountId = firstAccountId(getState());
    if (!product || !retailerId || !accountId) {
      Toast.show({ message: R.I18n.t('UNSPECIFIED_ERROR') });
      return;
    }
    const purchase = { accountId, productId: product.id };
    setChecking(true);
    const isFree = await mayPay(purchase).finally(() => setChecking(false));
    if (!isFree) return;
    let isAsked = true;
    navigation.navigate('WebPage', {
      url: ConfigLoader.activeEnv()?.CUSTOMER_URL,
      cookies: { retailerId, accountId, productId: product.id },
      command: R.Constants.webviewPaymentSubscriptionCmd,
      useTopBar: true,
      topBarTitle: sale.paymentTitle ?? R.I18n.t('capture_header'),
      scrollEnabled: true,
      goBackToRoot: false,
      async mayLoad() {
        const isFirst = isAsked;
        isAsked = false;
        if (isFirst || (await mayPay(purchase))) return true;
        if (!isBought.current) holder.popToTop();
        return false;
      },
      callback() {
        finish();
        // Never done: the page has left with its stack, and its own step back would close another one.
        return new Promise(() => undefined);
      },
      cancelCallback() {
        void cardPurchases.leave(purchase);
        holder.popToTop();
      },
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
