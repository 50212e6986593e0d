import type { AnimationRole } from '#/resource/animations';
import type { TabConfiguration, TabKey } from '#/resource/enums';
import type { IconNameKey } from '#/resource/iconNames';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import type { TabOptions } from '../BottomTabNavigator';
import type { MainAccess } from './mainAccess';
import { bookTable, openCamera, openFavouriteStores, openOnlineShop, openWebsite } from './tabActions';

export interface TabFacts {
  /** False for a member of no retailer in an edition with several: there is nothing to count. */
  hasBadges: boolean;
  hasOneStore: boolean;
  /** The start is over, and the code of all pages is loaded. */
  isSettled: boolean;
}

interface TabKind {
  /** The glyph is used if the edition has no animation. */
  animation: Exclude<AnimationRole, 'anim_tip'>;
  glyph: IconNameKey;
  options?: (facts: TabFacts) => TabOptions;
  /** If it returns a function, a press runs that instead of showing the tab. */
  press?: () => ((access: MainAccess, title: string) => void) | undefined;
}

/** All kinds of tabs. `tabScreens` has their pages. */
const kinds: Record<TabKey, TabKind> = {
  HOME: {
    animation: 'anim_home',
    glyph: 'ic_home',
    options: () => ({ onlyIcon: R.Layout.useOnlyIconForHomeTab }),
  },
  /** Mounted before the first press, because members open it at the till. */
  POINT: { animation: 'anim_point', glyph: 'ic_point', options: ({ isSettled }) => ({ lazy: !isSettled }) },
  INBOX: {
    animation: 'anim_inbox',
    glyph: 'ic_inbox',
    options: ({ hasBadges }) => ({ isBadgeVisible: hasBadges, badgePath: 'inbox.numOfUnreadMessages' }),
  },
  COUPON: {
    animation: 'anim_coupon',
    glyph: 'ic_coupon',
    options: ({ hasBadges }) => ({
      isBadgeVisible: hasBadges,
      badgePath: 'user.numOfUnopenedCoupon',
      badgeType: R.Constants.couponBadgeType,
    }),
  },
  REWARD: { animation: 'anim_reward', glyph: 'ic_reward' },
  RANKING: { animation: 'anim_leaderboard', glyph: 'ic_leaderboard' },
  MEMBER_CARD: { animation: 'anim_member_card', glyph: 'ic_member_card' },
  CMS: {
    animation: 'anim_campaign',
    glyph: 'ic_campaign',
    options: () => ({ onlyIcon: R.Layout.useOnlyIconForCmsTab }),
  },
  SETTINGS: { animation: 'anim_setting', glyph: 'ic_setting' },

  STORES: {
    animation: 'anim_store',
    glyph: 'ic_store',
    press: () => (R.Layout.useTabStoreAsFavoriteStores ? openFavouriteStores : undefined),
  },
  SEARCH_STORES_MAP: { animation: 'anim_search_stores_map', glyph: 'ic_search' },
  STORE_WEBSITE: { animation: 'anim_store_website', glyph: 'ic_web_shop' },
  BOOKING: { animation: 'anim_booking', glyph: 'ic_booking', press: () => bookTable },

  TAKEOUT: {
    animation: 'anim_take_out',
    glyph: 'ic_take_out',
    options: () => ({ iconSize: R.Dimens.customTakeOutTabbarIconSize }),
  },
  /** Mounted at once, because stores and coupons open pages inside it. */
  DELIVERY: { animation: 'anim_delivery', glyph: 'ic_delivery', options: () => ({ lazy: false }) },
  ONLINE_SHOP: {
    animation: 'anim_online_shop',
    glyph: 'ic_online_shop',
    press: () => (R.Constants.useDynamicOnlineShopURL ? undefined : openOnlineShop),
  },

  WEB: { animation: 'anim_web', glyph: 'ic_web', press: () => openWebsite },
  CAMERA: { animation: 'anim_camera', glyph: 'ic_camera', press: () => openCamera },
};

export interface Tab {
  /** The key in the edition's tab positions. It is also the route name. */
  key: TabKey;
  kind: TabKey;
  configuration: TabConfiguration;
}

/** The edition's tabs in the order of their positions, without keys that are not tabs, such as `DEFAULT`. */
export function listTabs(): Tab[] {
  return Object.keys(R.Enums.TAB_POSITION).flatMap((name) => {
    const key = name as TabKey;
    const configuration = R.Enums.TAB_CONFIGURE[key] ?? {};
    const kind = configuration.name ?? key;
    return kind in kinds ? [{ key, kind, configuration }] : [];
  });
}

/** The title in the tab bar. */
export function tabTitle({ key, configuration }: Pick<Tab, 'key' | 'configuration'>, hasOneStore: boolean): string {
  const titles: { [tab: string]: LocaleKey | undefined } = R.Enums.TAB_TITLE;
  const special = key === 'STORES' && (R.Layout.titleTabStoreCustom || (hasOneStore && 'store_detail'));
  const title = special || configuration.title || titles[key];
  return title ? R.I18n.t(title) : '';
}

/** What a press on the tab does instead of showing it. Undefined for usual tabs. */
export function pressOf(tab: Tab, hasOneStore: boolean, access: MainAccess): (() => void) | undefined {
  const action = kinds[tab.kind].press?.();
  return action && (() => action(access, tabTitle(tab, hasOneStore)));
}

export function optionsOf(tab: Tab, facts: TabFacts, access: MainAccess): TabOptions {
  const { animation, glyph, options } = kinds[tab.kind];
  return {
    icon: tab.configuration.icon ?? R.Animation[animation] ?? R.IconName[glyph],
    title: tabTitle(tab, facts.hasOneStore),
    ...options?.(facts),
    onPress: pressOf(tab, facts.hasOneStore, access),
  };
}
