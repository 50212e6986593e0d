/*
 * Takes the member from the buy button through the conditions to the payment page, and ends in one
 * shared step once the card counts as bought. The payment page is entered through cardPurchases,
 * which refuses a card that is already held. Callbacks in the sale decide where the member goes
 * afterwards.
 */
import { useRef } from 'react';

import type { SubscriptionProduct } from '#/core/api/types/shopping';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import { firstAccount } from '#/store/selectors/membership';

import { usePaymentPage } from '../usePaymentPage';
import { cardPurchases, isHeld, notePayment } from './purchases';
import type { CardNavigation, CardSale } from './sale';

/** Leads from the buy button to the conditions, the payment page and the new card. */
export function usePurchase(product: SubscriptionProduct | undefined, navigation: CardNavigation, sale: CardSale) {
  const checkConnection = useConnectionCheck();
  const { getState } = useAppStore();
  const holder = sale.rootNavigation ?? navigation;
  // A ref rather than state, so that a second report in the same render already sees the change.
  const isBought = useRef(false);
  const { isChecking, enter } = usePaymentPage();

  // The sale's callbacks run before any navigation. Then the first match decides: the camera if
  // the member has no avatar and the layout asks for one, else the upload callback, the back
  // handler, or the top of the stack.
  const finish = () => {
    // The same payment may be reported more than once.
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
    const owner = firstAccount(getState());
    if (!product || !owner) {
      Toast.tell('UNSPECIFIED_ERROR');
      return;
    }
    const accountId = owner.account.id;
    const what = {
      accountId,
      name: R.I18n.t('booking_payment_of', { name: product.title ?? '' }),
      productId: product.id,
    };
    // Watched before the wait below, so that a member who has left meanwhile is not moved to
    // another page.
    const isThere = NavigationService.watchPage();
    const close = () => (isHeld(getState(), what) ? finish() : holder.popToTop());
    const page = await enter({ payments: cardPurchases, what, close });
    // No page may mean that the card turned out to be held already. Then the flow ends as after a
    // payment.
    if (!page) {
      if (isThere() && isHeld(getState(), what)) finish();
      return;
    }
    // The route of the booked page may override the options above it, but not the two callbacks
    // below it.
    navigation.navigate('WebPage', {
      url: ConfigLoader.activeEnv()?.CUSTOMER_URL,
      cookies: { retailerId: owner.retailer.id, accountId, productId: product.id },
      command: R.Constants.webviewPaymentSubscriptionCmd,
      useTopBar: true,
      topBarTitle: sale.paymentTitle ?? R.I18n.t('capture_header'),
      scrollEnabled: true,
      ...page.route,
      async callback(command) {
        // Noted before finishing, so that isHeld counts the card as held for five minutes even if
        // the platform does not list it yet.
        page.end();
        // A page that only closes itself may have failed.
        if (command !== 'back') notePayment(what);
        finish();
      },
      cancelCallback() {
        page.end();
        holder.popToTop();
      },
    });
  };

  return {
    isChecking,
    buy() {
      if (!checkConnection()) return;
      navigation.navigate('PolicyView', {
        // Payment starts only from the agreement.
        argeeCallback: () => void pay(),
        disArgeeCallback: sale.disargeeHandler ?? (() => holder.goBack()),
        title: R.I18n.t('purchase_agreement'),
        htmlString: product?.subscription?.contractPolicy,
      });
    },
    use() {
      if (checkConnection() && product) sale.onUseSubscription?.(product);
    },
  };
}
