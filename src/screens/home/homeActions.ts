import type { NavigationProp } from '@react-navigation/native';

import { currentIndexOf } from '#/action/accountBinding';
import { openLinkWithCMS } from '#/action/cms/cmsLinker';
import { addressFor, isForMembers, memberOf } from '#/action/cms/memberAddress';
import { switchTabWhenFinishProcessRelatedPoint } from '#/action/pointAccount';
import { fetchProductAndSubscription } from '#/action/subscriptions/subscriptionActions';
import { UserService } from '#/action/userService';
import type { HomeTabProps } from '#/app/gate/shell';
import { Analytics } from '#/core/analytics/Analytics';
import { Communication } from '#/core/communication';
import { checkConnection } from '#/core/connectionCheck';
import { contentPage, contentPageUrl, rankPage, shopPage } from '#/core/navigation/commonPages';
import { setOperation } from '#/core/navigation/pendingOperation';
import type { ParametersOf, RouteName, Routes, WebPageParameters } from '#/core/navigation/routes';
import { hasTab } from '#/core/navigation/tabs';
import { parseUrl } from '#/core/utils/links';
import type { HomeButtonConfig, HomeListButtonConfig } from '#/resource/buttons';
import type { TabKey } from '#/resource/enums';
import type { LocaleKey } from '#/resource/locales/locales';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import { firstRetailer, selectedRetailerId } from '#/store/selectors/membership';
import type { AppStore } from '#/store/store';
import type { PointAccounts } from '#/uikit/points/PointAccounts';

import { isContentLink, withContentTitle } from './contentLinks';
import type { HomeActions } from './homeActionsContext';
import type { HomeCmsItem } from './homeCms.types';
import { homeContents } from './homeContents';

/** What the actions need. They are created once, so they read the state and the accounts at each press. */
export interface HomeAccess {
  store: AppStore;
  tab: HomeTabProps;
  /** The navigation of the home tab's own stack. */
  navigation: NavigationProp<Routes>;
  accounts: Pick<PointAccounts, 'get'>;
}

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
  return cmsType !== undefined && Object.hasOwn(sections, cmsType) ? sections[cmsType] : undefined;
};

export function createHomeActions(access: HomeAccess): HomeActions {
  const { store, tab, navigation, accounts } = access;
  const { rootNavigation } = tab;
  const { getState } = store;

  /** Opens the page in the nearest stack that has its route. If none has it, nothing happens. */
  function open(from: NavigationProp<Routes>, name: RouteName, parameters?: object): void {
    let navigator: NavigationProp<Routes> | undefined = from;
    while (navigator && !navigator.getState().routeNames.includes(name)) navigator = navigator.getParent();
    (navigator as { navigate(name: string, parameters?: object): void } | undefined)?.navigate(name, parameters);
  }
  const openAbove = <Name extends RouteName>(name: Name, ...[parameters]: ParametersOf<Name>) =>
    open(rootNavigation as unknown as NavigationProp<Routes>, name, parameters);
  const openHere = <Name extends RouteName>(name: Name, ...[parameters]: ParametersOf<Name>) =>
    open(navigation, name, parameters);

  const account = () => {
    const binding = accounts.get();
    return binding.data[currentIndexOf(binding)];
  };
  const goToTab = (key: TabKey) => hasTab(key) && tab.switchTab(key);

  /** Returns true if the visitor must sign in first. After the sign-in, `goOn` runs. */
  function asksToSignIn(goOn: () => void): boolean {
    if (getState().user.isLoggedIn) return false;
    setOperation(goOn);
    openAbove('Login');
    return true;
  }
  /** For what is of no use to visitors and does not ask them to sign in by itself. */
  const forMembers =
    <Args extends unknown[]>(act: (...args: Args) => void) =>
    (...args: Args): void => {
      if (!asksToSignIn(() => act(...args))) act(...args);
    };

  function scan(parameters: Routes['ScanQR']): void {
    if (!checkConnection(store)) return;
    openAbove('ScanQR', { navTitle: R.I18n.t('scan_qr_code'), ...parameters });
  }

  function openPointExchange(): void {
    if (hasTab('REWARD')) goToTab('REWARD');
    else openAbove('Reward');
  }

  function openRankDetail(title?: unknown): void {
    const retailer = account()?.retailer ?? firstRetailer(getState());
    if (!retailer) return;
    const page = rankPage(retailer.tierInfoUrl, R.IconName.ic_rank_home_view);
    openAbove('ImageView', typeof title === 'string' ? { ...page, title } : page);
  }

  function openLink(url: string): void {
    if (isForMembers(url) && asksToSignIn(() => openLink(url))) return;
    if (url.startsWith(IN_APP)) {
      if (parseUrl(url).hostname === 'point_exchange' && getState().user.isLoggedIn) openPointExchange();
      return;
    }
    if (url.startsWith('http')) Analytics.trackingRoute({ name: 'LaunchURL', params: { title: url } });
    Communication.launchURL(url);
  }
  /** Fills the member's name and number into a link of the edition. Contents already have them. */
  function withMember(url: string, openAddress: (address: string) => void): void {
    if (isForMembers(url) && asksToSignIn(() => withMember(url, openAddress))) return;
    openAddress(addressFor(url, memberOf(getState().user)));
  }

  const openWebPage = (parameters: WebPageParameters) => openHere('WebPage', parameters);

  /** The same content as it is after the sign-in, with the member's name and number in its address. */
  function renewed(item: HomeCmsItem): HomeCmsItem {
    const { banners, contents } = homeContents(getState());
    const isSame = ({ id, sectionKey }: HomeCmsItem) => id === item.id && sectionKey === item.sectionKey;
    return [...banners, ...contents].find(isSame) ?? item;
  }

  function openContent(item: HomeCmsItem | undefined): void {
    if (!item) return;
    const { url, title, useWebPage, webHeader } = item;
    if (isForMembers(url) && asksToSignIn(() => openContent(renewed(item)))) return;
    if (isContentLink(url)) Communication.launchURL(withContentTitle(url, title));
    else if (!useWebPage && !isPlatformPage(url)) openLink(url);
    else openWebPage(contentPage(url, title, webHeader));
  }

  /** Opens the button's own address or, without one, the page of its content section. */
  function openListedPage(button: HomeListButtonConfig, title: string): void {
    const { url, cmsType, headers } = button;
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
    const { store: stores, user } = getState();
    openWebPage({
      ...shopPage(stores.retailerSelected, user.currentAccountId),
      topBarTitle,
      attachWithTopViewLeftButton: true,
      useMainTopBar: true,
    });
  }

  const actions: HomeActions = {
    openPointHistory: forMembers(() => openAbove('PointHistory', { currentAccountId: account()?.accountId })),
    openPointExchange,
    openTipForFriend: forMembers((navTitle, noUseGuildForScanQR) =>
      openAbove('TipFlow', { navTitle, noUseGuildForScanQR }),
    ),
    openTipForStaff: forMembers(() => openAbove('TipScreen')),
    openRanking: () => openAbove('RankingScreen'),
    signIn: () => openAbove('Login'),
    openRankDetail,
    openGroupRankDetail() {
      const { store: stores, user } = getState();
      const groupId = user.accounts?.[0]?.account.tierInfo?.tierGroupId;
      const picture = UserService.getMediaOfTierGroup(stores.tierGroups, groupId, 'TIER_GROUP_RANK_DETAIL');
      openHere('ImageView', rankPage(picture?.mediaURL, R.IconName.ic_rank_point_view));
    },
    openImage: (url, title, iconName, textEmpty) => openAbove('ImageView', { url, title, iconName, textEmpty }),
    openCoins: forMembers(() => {
      if (checkConnection(store)) openAbove('CoinScreen');
    }),
    openAvatarCamera: forMembers(() => openAbove('MemberCardCameraScreen')),
    openMemberCards: () =>
      openAbove('MemberCardScreen', {
        title: R.I18n.t('member_card_home_subscription_category_title'),
        barStyle: tab.barStyle,
        onPurchasedSuccess: actions.refreshMemberCards,
      }),
    refreshMemberCards() {
      store.dispatch(fetchProductAndSubscription()).catch(() => undefined);
    },
    openCheckIn: () => openHere('CheckIn'),
    openTakeout: () => openHere('StoresView', { navigateToOnlineShopping: true, title: R.I18n.t('btn_takeout') }),
    openKidsClub() {
      const { KIDSCLUB_BENEFIT } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
      openAbove('ImageView', {
        url: getState().gallery.listMedia.find(({ displayType }) => displayType === KIDSCLUB_BENEFIT)?.url,
        title: R.I18n.t('kids_club_title'),
        iconName: R.IconName.ic_kids_club,
        textEmpty: R.I18n.t('kids_club_empty'),
      });
    },
    switchTab(position) {
      if (position !== undefined) tab.switchTab(position);
    },
    showPin: forMembers(() => tab.showPinCallback()),
    openTapService: () => tab.onQuarvel(),
    pressRankPoint(type) {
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
    openLink: (url) => withMember(url, openLink),
    pressButton(button) {
      if (Object.hasOwn(buttonActions, button.type)) buttonActions[button.type]?.(button);
    },
    pressListButton(button) {
      const title = button.translated ? button.title : R.I18n.t(button.title as LocaleKey);
      if (Object.hasOwn(listButtonActions, button.type)) listButtonActions[button.type]?.(button, title);
    },
  };

  const buttonActions: { [type: string]: (button: { type: string }) => void } = {
    point_history: actions.openPointHistory,
    point_exchange: openPointExchange,
    browser(button) {
      const link = button as HomeButtonConfig;
      const content = getState().cms.externals[link.cmsExternalKey ?? '']?.cms;
      withMember((content ? content.externalURL : link.url) ?? '', (url) => openLinkWithCMS({ ...link, url }));
    },
    take_out: actions.openTakeout,
    earn_point: actions.openCheckIn,
    shopping_online: () => goToTab('ONLINE_SHOP'),
    pin: actions.showPin,
    takeout_tab: () => goToTab('TAKEOUT'),
    stores_tab: () => goToTab('STORES'),
    scan_qr: actions.scanCode,
    ranking_tab: () => goToTab('RANKING'),
    rank_detail: () => openRankDetail(),
    ranking: actions.openRanking,
    tip_friend: () => actions.openTipForFriend(),
  };

  const listButtonActions: { [type: string]: (button: HomeListButtonConfig, title: string) => void } = {
    web_page: openListedPage,
    dynamic_content: ({ cmsType }) =>
      openContent(homeContents(getState()).contents.find(({ sectionKey }) => sectionKey === cmsType)),
    browser: ({ url }) => url && withMember(url, openLink),
    online_shop: (_button, title) => openOnlineShop(title),
    takeout: ({ headers }, title) =>
      openHere('StoresView', {
        hideTopViewInTakeout: true,
        showTabBar: true,
        shoppingMode: headers?.shoppingMode,
        title: title || R.I18n.t('btn_takeout'),
      }),
    rank_detail: (_button, title) => openRankDetail(title),
    image_page: ({ imageUrl, icon, textEmpty }, title) =>
      actions.openImage(imageUrl, title, icon, textEmpty && R.I18n.t(textEmpty)),
    store_tab() {
      if (hasTab('STORES')) goToTab('STORES');
      else openAbove('StoreListScreen');
    },
    point_tab: () => goToTab('POINT'),
    coupon_tab: () => goToTab('COUPON'),
    tip_for_staff: actions.openTipForStaff,
    point_exchange: openPointExchange,
    ranking_tab: () => goToTab('RANKING'),
  };
  return actions;
}
