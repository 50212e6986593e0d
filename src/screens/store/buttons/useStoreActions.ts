/*
 * Turns presses on a store's buttons into calls, page changes, tab switches or a login. The hook
 * returns one function for each kind; the store and member facts come from the render that built
 * the record, while the configuration in R is read at the press. Whether a button is offered at
 * all is decided in storeFeatures, whose checks these actions partly rely on.
 */
import type { NavigationProp } from '@react-navigation/native';

import { openAppointmentWebsite } from '#/action/appointments';
import { sendEventTrackingAction } from '#/action/stores/storeActions';
import { TakeOutScheduleHelper } from '#/action/stores/TakeOutScheduleHelper';
import { Analytics } from '#/core/analytics/Analytics';
import { Communication } from '#/core/communication';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppStore } from '#/core/hooks/useAppStore';
import { setOperation } from '#/core/navigation/pendingOperation';
import type { Routes } from '#/core/navigation/routes';
import { hasTab, returnToTab, switchTab } from '#/core/navigation/tabs';
import type { StoreButtonFeature } from '#/resource/enums';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import { shoppingStoreEnableDelivery, shoppingStoreEnableTakeout } from '#/store/selectors/StoreUtils';

import type { FeatureFacts } from './storeFeatures';

export interface StoreNavigation {
  /** The main stack, whose pages cover the whole screen. */
  rootNavigation: NavigationProp<Routes>;
  /** The stack that shows the store. */
  navigation?: NavigationProp<Routes>;
}

/** What a press on each of a store's buttons does. */
export function useStoreActions(
  { store, hasAccount, accountId, bookingURL }: FeatureFacts,
  { rootNavigation, navigation }: StoreNavigation,
): Record<StoreButtonFeature, () => void> {
  const dispatch = useAppDispatch();
  // The login state is read at the press, so a change of login needs no new render to take effect.
  const { getState } = useAppStore();
  const openPage = (url: string, topBarTitle: string) =>
    rootNavigation.navigate('WebPage', { url, useTopBar: true, topBarTitle });

  /** Signed-in members start their order at this store. */
  const openTab = (tab: 'TAKEOUT' | 'DELIVERY', withStore = true) =>
    returnToTab(rootNavigation, tab, withStore && getState().user.isLoggedIn ? { store } : undefined);

  return {
    phone() {
      // Stops before the event too: a store without a number records no PHONE event.
      if (!store.phone) return;
      Communication.phoneCall(store.phone, false);
      void dispatch(sendEventTrackingAction({ storeId: store.id, eventKey: 'PHONE' }));
    },

    email: () => Communication.sendMail(store.emailAddressPublic ?? ''),

    reserve() {
      // The member's page wins over the store's. With bookingURL '' and a reservationUrl, the
      // store's page is used: it leaves through launchURL unless isPlatformPage accepts it, and
      // then openAppointmentWebsite takes over.
      const url = bookingURL || store.reservationUrl || '';
      Analytics.logEvent('open_appointment_website', { url });
      if (bookingURL) openPage(url, R.I18n.t('btn_takeOut'));
      else if (!isPlatformPage(url)) Communication.launchURL(url);
      else {
        const topBarTitle = R.I18n.t('btn_reserve');
        dispatch(openAppointmentWebsite(store, rootNavigation, { useTopBar: true, topBarTitle }));
      }
    },

    take_out() {
      const { Constants, Layout } = R;
      const isReceiving = Boolean(store.receiving) && shoppingStoreEnableTakeout(store);
      const isInApp = TakeOutScheduleHelper.checkEnableTakeOutSetting(store, accountId);
      // With useMultipleTakeout, only a store that is open for orders and has takeout enabled uses
      // the tab. Without it, passing the takeout check for this account is enough, even if
      // `receiving` is unset.
      const isOrderedInTab = isReceiving || (!Constants.useMultipleTakeout && isInApp);
      // In-app ordering goes first: an edition that launches takeout pages still keeps a receiving
      // store in the app.
      if (Layout.storesTakeOutButtonLaunchURL && !isReceiving) Communication.launchURL(store.takeoutUrl);
      else if (Constants.useSwitchTabForTakeOutButtonInStore && isOrderedInTab) {
        // The list of stores begins without one.
        openTab('TAKEOUT', Constants.takeOutWithSearchMapStore || !Constants.useMultipleTakeout);
      } else {
        TakeOutScheduleHelper.openTakeoutScreen(store, rootNavigation, accountId, {
          stackNavigation: Constants.navigatingTakeoutFromStoreNavigator ? navigation : undefined,
          switchTab,
          needPaddingTop: Constants.enabledTopViewPaddingInTakeOut,
        });
      }
    },

    home() {
      Communication.launchURL(store.websiteUrl);
      void dispatch(sendEventTrackingAction({ storeId: store.id, eventKey: 'HOMEPAGE' }));
    },

    delivery() {
      const { deliveryUrl: url = '' } = store;
      // A store with an order page but no in-app delivery is offered even when the tab exists. Its
      // press fails this test and goes on to the page.
      if (hasTab('DELIVERY') && store.receiving && shoppingStoreEnableDelivery(store)) openTab('DELIVERY');
      else if (R.Layout.storesDeliveryButtonLaunchURL) Communication.launchURL(url);
      else {
        Analytics.logEvent('open_delivery_website', { url });
        openPage(url, R.I18n.t('btn_delivery'));
      }
    },

    // No login check is needed here, since storeFeatures offers this button only to members with
    // an account.
    tip: () => rootNavigation.navigate('TipScreen', { selectedStore: store }),

    staff_introduce() {
      const open = () =>
        rootNavigation.navigate('StaffGalleryFlow', { screen: 'GalleryStoreDetail', params: { store } });
      if (hasAccount) return open();
      // The opening is stored before the login page appears, so it is in place however soon the
      // login ends.
      setOperation(open);
      rootNavigation.navigate('Login');
    },

    thank_you() {
      // Unlike staff_introduce, a visitor's press stores no pending operation here.
      if (hasAccount) rootNavigation.navigate('ThankYouView', { storeId: store.id });
      else rootNavigation.navigate('Login');
    },
  };
}
