/*
 * Turns presses on the home into page openings, tab switches, links and scans, by building one
 * object of handlers around the store, the tab and the accounts. Configured buttons are looked up
 * by `type` in two tables, many of whose entries reuse those handlers. Addresses are first checked
 * for whether they need a member. Where a sign-in must come first, the pressed action is handed
 * over as a callback and goes on afterwards with the state of that moment.
 */
import { CommonActions, type NavigationProp } from '@react-navigation/native';

import { openLinkWithCMS } from '#/action/cms/cmsLinker';
import { addressFor, isForMembers, memberOf } from '#/action/cms/memberAddress';
import { fetchProductAndSubscription } from '#/action/subscriptions/subscriptionActions';
import { UserService } from '#/action/userService';
import type { HomeTabProps } from '#/app/gate/shell';
import { Analytics } from '#/core/analytics/Analytics';
import { Communication } from '#/core/communication';
import { checkConnection } from '#/core/connectionCheck';
import {
  contentPage,
  contentPageUrl,
  openExchange,
  openRankDetail,
  rankPage,
  shopPage,
} from '#/core/navigation/commonPages';
import { NavigationService } from '#/core/navigation/NavigationService';
import { signInFirst } from '#/core/navigation/pendingOperation';
import type { ParametersOf, RouteName, Routes, WebPageParameters } from '#/core/navigation/routes';
import { hasTab, switchTab, switchTabWhenFinishProcessRelatedPoint } from '#/core/navigation/tabs';
import { parseUrl } from '#/core/utils/links';
import type { HomeButtonConfig, HomeListButtonConfig } from '#/resource/buttons';
import type { LocaleKey } from '#/resource/locales/locales';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import { currentIndexOf } from '#/store/selectors/accountBinding';
import {
  currentAccountId,
  currentRetailerId,
  firstAccount,
  firstRetailer,
  selectedRetailerId,
} from '#/store/selectors/membership';
import type { AppStore } from '#/store/store';
import type { PointAccounts } from '#/uikit/points/PointAccounts';

import { isContentLink, withContentTitle } from './contentLinks';
import type { HomeActions } from './homeActionsContext';
import type { HomeCmsItem } from './homeCms.types';
import { homeContents } from './homeContents';

/** What the actions need. They are created once, so they read the state and the accounts at each press. */
export interface HomeAccess {
  store: AppStore;
  /**
   * The handlers keep this object and read its properties at the press. Changes made inside it are
   * seen, but another object put into `access` later is not.
   */
  tab: Pick<HomeTabProps, 'barStyle' | 'onQuarvel' | 'showPinCallback'>;
  /** The navigation of the home tab's own stack. */
  navigation: NavigationProp<Routes>;
  accounts: Pick<PointAccounts, 'get'>;
}

/**
 * `openLink` deals with addresses that start like this by itself and does not launch them.
 */
const IN_APP = 'app:/';

/** The customer site's section for the `cmsType` of an edition's button. */
const sectionOf = (cmsType: string | undefined): string | undefined => {
  const { CMS_SECTION_KEYS: keys } = R.Enums;
  const sections: { [word: string]: string } = {
    store_news: keys.STORE_NEWS,
    menu: keys.MENU,
    retailer_news: keys.RETAILER_NEWS,
    retailer_qa: R.Constants.qaSectionKey,
    store_staff_introduction: keys.STORE_STAFF_INTRODUCTION,
    sns: keys.SNS,
  };
  // `Object.hasOwn` keeps inherited names out: 'toString' gives undefined here, not the function
  // that every object inherits.
  return cmsType !== undefined && Object.hasOwn(sections, cmsType) ? sections[cmsType] : undefined;
};

export function createHomeActions(access: HomeAccess): HomeActions {
  const { store, tab, navigation, accounts } = access;
  const { getState } = store;
  const { navigate } = NavigationService;

  /**
   * Opens a page of the home tab. If the edition has left it out there, the page around the tabs opens, or nothing.
   * `navigate` would also open the page of another tab.
   */
  function openInTab<Name extends RouteName>(name: Name, ...[parameters]: ParametersOf<Name>): void {
    let navigator: NavigationProp<Routes> | undefined = navigation;
    // Climbs from the home's stack to the navigators around it until one knows the route. Past the
    // topmost one `getParent` gives undefined, which ends the loop and makes the dispatch below do
    // nothing.
    while (navigator && !navigator.getState().routeNames.includes(name)) navigator = navigator.getParent();
    navigator?.dispatch(CommonActions.navigate(name, parameters));
  }

  // Gives undefined if the current index has no entry in the data, so callers must use
  // `account()?.`.
  const account = () => {
    const binding = accounts.get();
    return binding.data[currentIndexOf(binding)];
  };

  /** Returns true if the visitor must sign in first. After the sign-in, `goOn` runs. */
  function asksToSignIn(goOn: () => void): boolean {
    if (getState().user.isLoggedIn) return false;
    signInFirst(goOn);
    return true;
  }
  /** For what is of no use to visitors and does not ask them to sign in by itself. */
  const forMembers =
    <Args extends unknown[]>(act: (...args: Args) => void) =>
    (...args: Args): void => {
      // The arguments are kept in the callback. After the sign-in `act` itself runs, not this
      // wrapper, so the check is not made twice.
      if (!asksToSignIn(() => act(...args))) act(...args);
    };

  // The parameters are spread last, so a caller's own `navTitle` would replace the default one.
  function scan(parameters: Routes['ScanQR']): void {
    if (!checkConnection(store)) return;
    navigate('ScanQR', { navTitle: R.I18n.t('scan_qr_code'), ...parameters });
  }

  // The current account's retailer comes first. Without an account, or a retailer in it, the first
  // retailer of the state is used.
  const openRanks = (title?: string) =>
    openRankDetail(account()?.retailer ?? firstRetailer(getState()), R.IconName.ic_rank_home_view, title);

  function openLink(url: string): void {
    if (url.startsWith(IN_APP)) {
      // Of the in-app links only `point_exchange` leads anywhere, and only for members. The return
      // below also ends the others, so that none of them is launched as an outside address.
      if (parseUrl(url).hostname === 'point_exchange' && getState().user.isLoggedIn) openExchange();
      return;
    }
    // The prefix covers https as well. Addresses with another scheme, such as `tel:`, are launched
    // without being tracked.
    if (url.startsWith('http')) Analytics.trackingRoute({ name: 'LaunchURL', params: { title: url } });
    Communication.launchURL(url);
  }
  /** Fills the member's name and number into a link of the edition. Contents already have them. */
  function withMember(url: string, openAddress: (address: string) => void): void {
    // The repeat starts from the unfilled `url`, so the line below reads the user again after the
    // sign-in and can fill in the new member's data.
    if (isForMembers(url) && asksToSignIn(() => withMember(url, openAddress))) return;
    openAddress(addressFor(url, memberOf(getState().user)));
  }

  const openWebPage = (parameters: WebPageParameters) => openInTab('WebPage', parameters);

  /** The same content as it is after the sign-in, with the member's name and number in its address. */
  function renewed(item: HomeCmsItem): HomeCmsItem {
    const { banners, contents } = homeContents(getState());
    // An id alone is not taken as proof of the same content; the section must match too. If the
    // content is no longer in the state, the caller goes on with the old item.
    const isSame = ({ id, sectionKey }: HomeCmsItem) => id === item.id && sectionKey === item.sectionKey;
    return [...banners, ...contents].find(isSame) ?? item;
  }

  function openContent(item: HomeCmsItem | undefined): void {
    if (!item) return;
    const { url, title, useWebPage, webHeader } = item;
    // The item was built while nobody was signed in, so its address lacks the member's data. It is
    // therefore looked up again when the callback runs, not now.
    if (isForMembers(url) && asksToSignIn(() => openContent(renewed(item)))) return;
    // The order decides: a content link is launched even if `useWebPage` is set. Other outside
    // addresses go through `openLink`, except those on the platform's pages, which open in the app
    // with the content's headers.
    if (isContentLink(url)) Communication.launchURL(withContentTitle(url, title));
    else if (!useWebPage && !isPlatformPage(url)) openLink(url);
    else openWebPage(contentPage(url, title, webHeader));
  }

  /** Opens the button's own address or, without one, the page of its content section. */
  function openListedPage(button: HomeListButtonConfig, title: string): void {
    const { url, cmsType, headers } = button;
    // Without a `url` the main top view is always hidden, and the top bar is then forced on. With
    // a `url` and neither flag set, both values stay falsy: the main top view remains and no
    // second bar is added.
    const hideMainTopView = !url || button.hideMainTopView;
    const common = {
      topBarTitle: title,
      hideMainTopView,
      // One of the two bars must be there: it has the back button.
      useTopBar: button.useTopBar || hideMainTopView,
      useDeviceBrowser: true,
      attachWithTopViewLeftButton: true,
    };
    if (url) {
      withMember(url, (address) => openWebPage({ ...common, url: address, headers }));
      return;
    }
    // A section's page depends on both headers, so without a selected retailer or a known
    // `cmsType` nothing opens.
    const retailerId = selectedRetailerId(getState());
    const section = sectionOf(cmsType);
    if (!retailerId || !section) return;
    openWebPage({
      ...common,
      url: contentPageUrl(),
      headers: { 'X-ARG-retailerId': retailerId, 'X-ARG-sectionAppKey': section },
    });
  }

  function openOnlineShop(topBarTitle: string): void {
    const state = getState();
    // The shop opens even if there is no current retailer; an empty id is passed then.
    openWebPage({
      ...shopPage(currentRetailerId(state) ?? '', currentAccountId(state)),
      topBarTitle,
      attachWithTopViewLeftButton: true,
      useMainTopBar: true,
    });
  }

  const actions: HomeActions = {
    openPointHistory: forMembers(() => navigate('PointHistory', { currentAccountId: account()?.accountId })),
    openPointExchange: openExchange,
    openTipForFriend: forMembers((navTitle, noUseGuildForScanQR) =>
      navigate('TipFlow', { navTitle, noUseGuildForScanQR }),
    ),
    openTipForStaff: forMembers(() => navigate('TipScreen')),
    openRanking: () => navigate('RankingScreen'),
    signIn: () => navigate('Login'),
    // The wrapper drops its arguments. The button table calls this handler with the button, which
    // would otherwise arrive as the title.
    openRankDetail: () => openRanks(),
    openGroupRankDetail() {
      const state = getState();
      // Without an account or a tier the id is undefined. The image page still opens, with
      // whatever picture the lookup finds, or none.
      const groupId = firstAccount(state)?.account.tierInfo?.tierGroupId;
      const picture = UserService.getMediaOfTierGroup(state.store.tierGroups, groupId, 'TIER_GROUP_RANK_DETAIL');
      navigate('ImageView', rankPage(picture?.mediaURL, R.IconName.ic_rank_point_view));
    },
    openImage: (url, title, iconName, textEmpty) => navigate('ImageView', { url, title, iconName, textEmpty }),
    openCoins: forMembers(() => {
      // Runs after the sign-in check, so a visitor's connection is tested only once the sign-in is
      // done.
      if (checkConnection(store)) navigate('CoinScreen');
    }),
    openAvatarCamera: forMembers(() => navigate('MemberCardCameraScreen')),
    openMemberCards: () =>
      navigate('MemberCardScreen', {
        title: R.I18n.t('member_card_home_subscription_category_title'),
        barStyle: tab.barStyle,
        onPurchasedSuccess: actions.refreshMemberCards,
      }),
    refreshMemberCards() {
      // Nobody waits for this refresh, so a failure is swallowed here instead of becoming an
      // unhandled rejection.
      store.dispatch(fetchProductAndSubscription()).catch(() => undefined);
    },
    openCheckIn: () => openInTab('CheckIn'),
    openTakeout: () => openInTab('StoresView', { navigateToOnlineShopping: true, title: R.I18n.t('btn_takeout') }),
    switchTab,
    showPin: forMembers(() => tab.showPinCallback()),
    openTapService: forMembers(() => tab.onQuarvel()),
    pressRankPoint(type) {
      // Any other type, also a missing one, ends in the scan. The three handlers ask for a sign-in
      // themselves, so no check is needed here.
      const { QUARVEL, PIN } = R.Enums.ACTION_RANK_POINT_BTN_TYPE;
      if (type === QUARVEL) actions.openTapService();
      else if (type === PIN) actions.showPin();
      else actions.scanCode();
    },
    scanCode: forMembers(() =>
      scan({
        useBypassCode: R.Constants.useBypassCodeInScanQR,
        completionSuccess: switchTabWhenFinishProcessRelatedPoint,
      }),
    ),
    scanForSubscription: (subscription) => scan({ mode: 'USE_PRODUCT', subscription }),
    openContent,
    // The `openLink` passed on is the function above, which expects a finished address, not this
    // member of the object.
    openLink: (url) => withMember(url, openLink),
    pressButton(button) {
      // A type without an entry of its own is ignored.
      if (Object.hasOwn(buttonActions, button.type)) buttonActions[button.type]?.(button);
    },
    pressListButton(button) {
      // A translated title is shown as it is; otherwise the title is a locale key.
      const title = button.translated ? button.title : R.I18n.t(button.title as LocaleKey);
      if (Object.hasOwn(listButtonActions, button.type)) listButtonActions[button.type]?.(button, title);
    },
  };

  // Must be built after `actions`, because entries such as `actions.showPin` are read at once. The
  // handlers above may still name this table, since they look into it only at a press.
  const buttonActions: { [type: string]: (button: HomeButtonConfig) => void } = {
    point_history: actions.openPointHistory,
    point_exchange: openExchange,
    browser: (link) => openLinkWithCMS(link),
    take_out: actions.openTakeout,
    earn_point: actions.openCheckIn,
    shopping_online: () => switchTab('ONLINE_SHOP'),
    pin: actions.showPin,
    takeout_tab: () => switchTab('TAKEOUT'),
    stores_tab: () => switchTab('STORES'),
    scan_qr: actions.scanCode,
    ranking_tab: () => switchTab('RANKING'),
    rank_detail: actions.openRankDetail,
    ranking: actions.openRanking,
    // Called without arguments on purpose: passed directly, the handler would take the button for
    // its `navTitle`.
    tip_friend: () => actions.openTipForFriend(),
  };

  const listButtonActions: { [type: string]: (button: HomeListButtonConfig, title: string) => void } = {
    web_page: openListedPage,
    // Takes the first content of the section and does not search the banners. If there is none,
    // `openContent` receives undefined and returns.
    dynamic_content: ({ cmsType }) =>
      openContent(homeContents(getState()).contents.find(({ sectionKey }) => sectionKey === cmsType)),
    browser: ({ url }) => url && withMember(url, openLink),
    online_shop: (_button, title) => openOnlineShop(title),
    takeout: ({ headers }, title) =>
      openInTab('StoresView', {
        hideTopViewInTakeout: true,
        showTabBar: true,
        shoppingMode: headers?.shoppingMode,
        title: title || R.I18n.t('btn_takeout'),
      }),
    rank_detail: (_button, title) => openRanks(title),
    // `textEmpty` is a locale key and is translated only if the button has one.
    image_page: ({ imageUrl, icon, textEmpty }, title) =>
      actions.openImage(imageUrl, title, icon, textEmpty && R.I18n.t(textEmpty)),
    // Unlike `stores_tab` in the other table, this has a fallback for editions without the tab:
    // the store list as a screen.
    store_tab() {
      if (hasTab('STORES')) switchTab('STORES');
      else navigate('StoreListScreen');
    },
    point_tab: () => switchTab('POINT'),
    coupon_tab: () => switchTab('COUPON'),
    tip_for_staff: actions.openTipForStaff,
    point_exchange: openExchange,
    ranking_tab: () => switchTab('RANKING'),
  };
  return actions;
}
