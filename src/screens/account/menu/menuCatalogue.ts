/*
 * Defines the entries that a menu can show and what a press on them does. The host screen supplies
 * navigation, state, dispatch and, for the drawer, a channel for commands to the main screen.
 * `createMenuActions` turns the host into functions, and `createCatalogue` puts them into entries
 * beside plain routes and addresses. The actions look at the host when they are called, whereas
 * icons and addresses of the entries are fixed when the catalogue is built.
 */
import { DrawerActions } from '@react-navigation/native';

import { openAppointmentHistory } from '#/action/appointments';
import { Communication } from '#/core/communication';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { contentPageUrl } from '#/core/navigation/commonPages';
import { positionOf } from '#/core/navigation/tabs';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import type { AppDispatch } from '#/store/dispatch';
import { firstAccount, firstRetailer, firstRetailerId } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';
import { Icon } from '#/uikit/text/Icon';

import type { MenuItem, MenuNavigation } from './menuItem';
import { rankDetailPage } from './rankDetail';

/** Milliseconds for the drawer to close before the phone's settings cover the app. */
const DRAWER_CLOSES = 400;

/** The screen that shows a menu. */
export interface MenuHost {
  /** The screen's own navigation. */
  navigation?: MenuNavigation;
  /**
   * The actions call it on each press, so it must return the current state and not a copy from the
   * time the menu was built.
   */
  getState: () => Pick<RootState, 'user' | 'store'>;
  dispatch: AppDispatch;
  /** Sends a command to the main screen, such as a change of the tab. Only the drawer has it. */
  onCommand?: (command: string, values?: object) => void;
}

/** Actions of menu entries that need more than one line. */
export function createMenuActions(host: MenuHost) {
  // Without a retailer the id is an empty string, so the header that carries it is still sent.
  const retailerId = () => firstRetailerId(host.getState()) ?? '';

  // Closes the drawer first, so that the chosen tab is not left behind it. A host without
  // `onCommand` gets no switch, which is why the callers check for it beforehand.
  const switchTab = (position: number, navigation?: MenuNavigation) => {
    navigation?.dispatch(DrawerActions.closeDrawer());
    host.onCommand?.('tab_switch', { tabPosition: position });
  };

  return {
    _qaOnpress(navigation?: MenuNavigation): void {
      // The ids travel as request headers and not in the address. They are read at the press, so a
      // retailer that was loaded after the menu was built counts.
      navigation?.navigate('WebPage', {
        url: contentPageUrl(),
        headers: {
          'X-ARG-retailerId': retailerId(),
          'X-ARG-sectionAppKey': R.Constants.qaSectionKey,
        },
        useTopBar: true,
        topBarTitle: R.I18n.t('qa_content'),
        attachWithTopViewLeftButton: true,
        useDeviceBrowser: true,
        useWebViewRef: true,
      });
    },

    // The first argument is a flag and not the navigation that entries pass to their callback. The
    // catalogue therefore wraps it in `openShop`, and the page opens through the host's
    // navigation.
    _onlineShoppingOnPress(needPaddingTop = false): void {
      host.navigation?.navigate('OnlineShoppingScreen', { canHideTopView: true, needPaddingTop });
    },

    _rankDetailOnPress(navigation?: MenuNavigation): void {
      navigation?.navigate('ImageView', rankDetailPage(host.getState()));
    },

    // A mail address takes precedence over a web address. With neither, the press does nothing.
    contact(): void {
      const { contactMail, contactUrl } = R.Constants;
      if (contactMail) return Communication.sendMail(contactMail);
      if (!contactUrl) return;
      const { isLoggedIn } = host.getState().user;
      const { logicalIdStr = '', name = '' } = firstAccount(host.getState())?.customer ?? {};
      // Encoding keeps a name such as `A&B` in one parameter: it becomes `user=A%26B`. A signed-in
      // member without an account gives `?id=&user=`. The query starts with its own question mark,
      // so `contactUrl` must not contain one already.
      const sender = `?id=${encodeURIComponent(logicalIdStr)}&user=${encodeURIComponent(name)}`;
      Communication.launchURL(isLoggedIn ? contactUrl + sender : contactUrl);
    },

    openBookings(navigation?: MenuNavigation): void {
      const { stores } = host.getState().store;
      // The first store whose reservation address passes `isPlatformPage` is used. A store without
      // an address is tested as an empty string. If no store is found, or no navigation was
      // passed, nothing opens.
      const store = stores.find(({ reservationUrl }) => isPlatformPage(reservationUrl ?? ''));
      if (!store || !navigation) return;
      const page = { useTopBar: true, topBarTitle: R.I18n.t('appointment_history') };
      host.dispatch(openAppointmentHistory(store, navigation, page));
    },

    openStores(navigation?: MenuNavigation, item?: MenuItem): void {
      const { onCommand } = host;
      // At position 0, the stores are the first tab and the member comes from there. Then the list opens as a new page.
      const position = positionOf('STORES');
      // A plain truth test, so that 0 and undefined both lead to the list page. Position 3
      // switches the tab, provided that the host takes commands.
      if (position && onCommand) return switchTab(position, navigation);
      navigation?.navigate('StoreListScreen', { title: item?.title });
    },

    openHome(navigation?: MenuNavigation): void {
      const position = positionOf('HOME');
      // Compares with undefined, unlike `openStores`, because 0 is a valid target here: the home
      // tab is often the first. Without such a tab there is no page to open instead, and the press
      // does nothing.
      if (position !== undefined && host.onCommand) switchTab(position, navigation);
    },
  };
}

/** Every entry that a menu table can name. */
export function createCatalogue(host: MenuHost, actions: ReturnType<typeof createMenuActions>): MenuItem[] {
  const { IconName, Constants, Layout } = R;
  // Before an environment is active, both addresses are undefined and the entries exist without a
  // `url`.
  const { PRIVACY_URL, POLICY_URL } = ConfigLoader.activeEnv() ?? {};
  // Worked out once, when the catalogue is built. `||` also replaces an empty address of the
  // retailer by the edition's own.
  const shopUrl = firstRetailer(host.getState())?.websiteUrl || Constants.onlineShopUrl;
  // Drops the navigation that the menu passes, because the action would take it for its padding
  // flag.
  const openShop = () => actions._onlineShoppingOnPress(true);

  // The order here does not matter, since the menu tables set the order on screen. Keys must be
  // unique: entries are looked up with `find`, so a second one with the same key would never be
  // reached.
  return [
    { key: 'profile_setting', icon: IconName.ic_name, requireLogin: true, routeName: 'ProfileSetting' },
    { key: 'profile_drawer', icon: IconName.ic_name, requireLogin: true, routeName: 'Profile' },
    {
      key: 'point_history',
      icon: IconName.ic_history,
      requireLogin: true,
      callback: (navigation) => navigation?.navigate('PointHistory'),
    },
    {
      key: 'purchase_history',
      icon: IconName.ic_history_subscription,
      requireLogin: true,
      callback: (navigation) => navigation?.navigate('PurchaseHistory'),
    },
    {
      key: 'push_notification_setting',
      icon: IconName.ic_notification,
      requireLogin: true,
      callback: (navigation) => {
        navigation?.dispatch(DrawerActions.closeDrawer());
        // The timer is not cancelled, so the settings open even if the menu has been unmounted in
        // the meantime.
        setTimeout(Communication.goToAppNotificationSetting, DRAWER_CLOSES);
      },
    },
    {
      key: 'rank_detail',
      icon: IconName.ic_rank,
      requireLogin: Layout.isHasTierGroup,
      callback: actions._rankDetailOnPress,
    },
    { key: 'contact_us', icon: IconName.ic_contact_us, requireLogin: false, callback: actions.contact },
    {
      key: 'QA',
      icon: IconName.ic_qna,
      requireLogin: false,
      // Reads the constant at the press, so an address that was changed after the menu was built
      // is the one that opens.
      callback: () => Communication.launchURL(R.Constants.QAUrl),
    },
    {
      key: 'recruit',
      icon: IconName.ic_recruit,
      requireLogin: false,
      callback: () => Communication.launchURL(R.Constants.recruitUrl),
    },
    { key: 'qa_content', icon: IconName.ic_qna, requireLogin: false, callback: actions._qaOnpress },
    {
      key: 'appointment_history',
      icon: IconName.ic_appointment_history,
      requireLogin: true,
      callback: actions.openBookings,
    },
    { key: 'privacy_policy', icon: IconName.ic_privacy, requireLogin: false, url: PRIVACY_URL },
    { key: 'term_of_service', icon: IconName.ic_term, requireLogin: false, url: POLICY_URL },
    {
      key: 'contract',
      icon: IconName.ic_contract,
      requireLogin: true,
      callback: (navigation) => navigation?.navigate('ContractScreen'),
    },
    { key: 'online_store', icon: IconName.ic_online_shop, requireLogin: false, url: shopUrl },
    { key: 'online_store_default', icon: IconName.ic_online_shop, requireLogin: true, callback: openShop },
    { key: 'online_store_sp', icon: IconName.ic_online_shop, requireLogin: true, callback: openShop },
    {
      key: 'take_out',
      icon: 'ic_take_out',
      requireLogin: true,
      // Uses the host's navigation and not the one passed to the callback, so it works for a
      // caller that passes none.
      callback: () => host.navigation?.navigate('TakeOut', { title: R.I18n.t('take_out') }),
    },
    {
      key: 'store',
      title: 'store_drawer_menu_title',
      icon: Icon.hasIcon(IconName.ic_address_stroke) ? IconName.ic_address_stroke : IconName.ic_store,
      requireLogin: false,
      callback: actions.openStores,
    },
    {
      key: 'torvessa',
      title: 'torvessa_drawer_menu_title',
      icon: IconName.ic_camera,
      requireLogin: false,
      routeName: 'Torvessa',
    },
    {
      key: 'favorite_stores',
      title: 'store_drawer_menu_title',
      icon: IconName.ic_store,
      requireLogin: false,
      callback: (navigation) => navigation?.navigate('FavoriteStores'),
    },
    {
      key: 'home',
      title: 'home_drawer_menu_title',
      icon: Icon.hasIcon(IconName.ic_home) ? IconName.ic_home : IconName.ic_home_origin,
      requireLogin: false,
      callback: actions.openHome,
    },
    {
      key: 'browser',
      icon: IconName.ic_earth,
      requireLogin: false,
      // The entry has no address of its own. A menu table adds it, and the callback finds it in
      // `item`, the merged entry, and not in this object.
      callback: (_navigation, item) => Communication.launchURL(item?.url),
    },
    {
      key: 'rarozi_rava',
      title: 'setting_menu_rarozi_rava',
      icon: IconName.ic_menu_rarozi_rava,
      requireLogin: true,
      callback: (navigation) => navigation?.navigate('RaroziRavaSettingScreen'),
    },
  ];
}
