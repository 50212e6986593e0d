import type { NavigationState, PartialState } from '@react-navigation/native';

import type { TabKey } from '#/resource/enums';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

/** The state of the stack inside a tab. A tab has none before its stack is mounted. */
export type TabStack = NavigationState | PartialState<NavigationState>;

/** Route parameters that change the bar. */
interface PageParameters {
  title?: string;
  localedTitle?: string;
  item?: { title?: string; coupon?: { title?: string }; rewardInfo?: { giftName?: string } };
  useTopBar?: boolean;
  isOnlineShopping?: boolean;
  canHideTopView?: boolean;
  hideMainTopView?: boolean;
}
interface TabPage {
  name: string;
  parameters: PageParameters;
}

export interface BarFacts {
  isLoggedIn: boolean;
  /** Signed in, and with the registration form filled in. */
  isRegistered: boolean;
  hasAccount: boolean;
  storeCount: number;
  hasMemberCard: boolean;
  hasTakeoutStore: boolean;
}

export interface BarContent {
  title: string;
  /** The logo replaces the title. */
  hasLogo: boolean;
  /** The back button replaces the edition's buttons. */
  hasBackButton: boolean;
  hasEditButton: boolean;
  /** With 'strip', only the part under the phone's status bar remains. */
  size: 'full' | 'strip' | 'none';
}

export function depthOf(stack: TabStack | undefined): number {
  return stack?.index ?? 0;
}

export function pageOf(stack: TabStack | undefined): TabPage | undefined {
  const route = stack?.routes[depthOf(stack)];
  return route && { name: route.name, parameters: (route.params ?? {}) as PageParameters };
}

const ownTitle = ({ parameters }: TabPage) => parameters.title;

/** Titles of the pages above a tab's first one. Only in these tabs, the bar has a back button. */
const pageTitles: { [Tab in TabKey]?: (page: TabPage) => string | undefined } = {
  POINT: ownTitle,
  INBOX: ownTitle,
  RANKING: ownTitle,
  SETTINGS: ownTitle,
  DELIVERY: () => undefined,
  STORES: (page) => ownTitle(page) || R.I18n.t('store_detail'),
  REWARD: ({ parameters: { item } }) => item?.rewardInfo?.giftName ?? item?.title,
  COUPON: ({ parameters: { item } }) => item?.title ?? item?.coupon?.title,
  HOME({ name, parameters }) {
    if (name === 'CheckIn') return R.I18n.t('check_in');
    if (name === 'StoresView') return parameters.localedTitle || parameters.title || R.I18n.t('btn_takeout');
    return undefined;
  },
};

/** The tab's title in this bar. Editions can set another one than in the tab bar, and one for visitors. */
export function navTitle(tab: TabKey, isLoggedIn: boolean): string {
  const { NAV_TITLE, TAB_TITLE } = R.Enums;
  const forVisitors = isLoggedIn ? undefined : NAV_TITLE[`${tab}_NOT_LOGIN`];
  const key = NAV_TITLE[tab] && (forVisitors ?? NAV_TITLE[tab]);
  const ownKey: LocaleKey | undefined = TAB_TITLE[tab];
  return (key && R.I18n.lookup(key)) ?? (ownKey ? R.I18n.t(ownKey) : '');
}

function memberCardTitle(hasMemberCard: boolean): string | undefined {
  const { homeSubscriptionTopTitles: titles } = R.Constants;
  const title = titles.length === 2 ? titles[hasMemberCard ? 1 : 0] : undefined;
  // An edition can use a text instead of a locale key.
  return title && (R.I18n.lookup(title) ?? title);
}

function rootTitle(tab: TabKey, facts: BarFacts): string {
  const { isLoggedIn, storeCount, hasMemberCard, hasTakeoutStore } = facts;
  switch (tab) {
    case 'HOME':
      return memberCardTitle(hasMemberCard) ?? navTitle(tab, isLoggedIn);
    case 'STORES':
      return storeCount === 1 && !R.Enums.NAV_TITLE.STORES ? R.I18n.t('store_detail') : navTitle(tab, isLoggedIn);
    case 'TAKEOUT':
      return R.Constants.takeOutWithSearchMapStore && isLoggedIn && hasTakeoutStore
        ? R.I18n.t('which_store')
        : navTitle(tab, isLoggedIn);
    case 'ONLINE_SHOP':
      return R.Constants.useDynamicOnlineShopURL ? navTitle(tab, isLoggedIn) : '';
    default:
      return navTitle(tab, isLoggedIn);
  }
}

function hasLogo(tab: TabKey, page: TabPage | undefined, pageTitle: string | undefined): boolean {
  const { Layout } = R;
  switch (tab) {
    case 'HOME':
      return Layout.useImageTitleForNavInTabHome && page?.name !== 'StoresView';
    case 'POINT':
      return Layout.useImageTitleForNavInTabPoint && !pageTitle;
    case 'STORES':
      return Layout.useImageTitleForNavInTabStores;
    case 'CMS':
      return Layout.useImageTitleForNavInTabCms;
    default:
      return false;
  }
}

function sizeOf(tab: TabKey, stack: TabStack | undefined, isLoggedIn: boolean, isHidden: boolean): BarContent['size'] {
  // Shop pages have their own bar. Visitors see the sign-in prompt instead, which has none.
  if (tab === 'ONLINE_SHOP' && isLoggedIn) return 'strip';
  if (tab === 'TAKEOUT')
    return isLoggedIn && (!R.Constants.useMultipleTakeout || depthOf(stack) > 0) ? 'strip' : 'full';
  const page = pageOf(stack)?.parameters;
  if (!page) return isHidden ? 'strip' : 'full';
  if (page.hideMainTopView) return 'none';
  return page.canHideTopView || (page.isOnlineShopping && !page.useTopBar) ? 'strip' : 'full';
}

/**
 * What the bar over the tabs shows. It follows from the page in front, whose route parameters can change the bar, and
 * from the member. Tabs without a stack hide the bar with `isHidden`.
 */
export function barContent(tab: TabKey, stack: TabStack | undefined, facts: BarFacts, isHidden: boolean): BarContent {
  const page = pageOf(stack);
  const isDeep = depthOf(stack) > 0 && tab in pageTitles;
  const pageTitle = isDeep && page ? pageTitles[tab]?.(page) : undefined;
  const isProfile = tab === 'SETTINGS' && depthOf(stack) === 1 && page?.name === 'ProfileSetting';
  return {
    title: pageTitle || rootTitle(tab, facts),
    hasLogo: hasLogo(tab, page, pageTitle),
    hasBackButton: isDeep,
    hasEditButton: isProfile && facts.isRegistered && facts.hasAccount,
    size: sizeOf(tab, stack, facts.isLoggedIn, isHidden),
  };
}
