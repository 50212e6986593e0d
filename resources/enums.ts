/*
 * Defines the edition's tabs, titles, status bars and buttons for the registry's Enums table.
 * Buttons name their icon and text by key, and the home buttons take their colours from colors.ts.
 * The icon test walks this table, so a string under an icon key must have a glyph or an image.
 */
import { R, type AppResources } from '#/resource/registry';

import { colors } from './colors';

/**
 * Read while this module loads, so the registry must offer these enums before the pack is loaded.
 */
const { NAVIGATION_BUTTON_TYPE, STORE_SEGMENT_KEY } = R.Enums;

/**
 * TAB_POSITION counts from 0 in the order of TAB_TITLE; both defaults are 2, the position of HOME.
 */
export const enums = {
  TAB_POSITION: { STORES: 0, POINT: 1, HOME: 2, INBOX: 3, COUPON: 4, DEFAULT: 2, DEFAULT_NOT_LOGIN: 2 },
  TAB_TITLE: {
    STORES: 'tab_stores',
    POINT: 'tab_point',
    HOME: 'tab_home',
    INBOX: 'tab_inbox',
    COUPON: 'tab_coupon',
  },
  /** Without this, the title changes when there is only one store. */
  NAV_TITLE: { STORES: 'tab_stores' },

  /** Screens that are not listed, such as home, favourites and store search, keep the system's own style. */
  STATUS_BAR_CONTENT_MODE: {
    SPLASH: 'dark-content',
    LOGIN: 'dark-content',
    MAIN: 'dark-content',
    DRAWER: 'dark-content',
    SETTING: 'dark-content',
    REGISTER: 'dark-content',
    WEB_PAGE: 'dark-content',
    ONLINE_SHOP: 'dark-content',
  },
  NAVIGATION_BUTTON: {
    LEFT: { type: NAVIGATION_BUTTON_TYPE.MENU },
    RIGHT: { type: NAVIGATION_BUTTON_TYPE.PIN },
  },

  HOME_BOTTOM_BUTTONS: [
    {
      type: 'point_exchange',
      icon: 'ic_reward',
      title: 'home_point_exchange',
      textColor: colors.buttonText,
      color: colors.button,
    },
    {
      type: 'point_history',
      icon: 'ic_history',
      title: 'point_history',
      textColor: colors.buttonText,
      color: colors.button,
      requireLogin: true,
    },
  ],
  BOTTOM_BUTTONS_POINT_VIEW: [
    { type: 'point_history', props: { icon: 'ic_history' } },
    { type: 'rank_detail', props: { icon: 'ic_rank' } },
  ],

  CUSTOMER_STORE_LIST_SEGMENT: [STORE_SEGMENT_KEY.MAP, STORE_SEGMENT_KEY.BRAND, STORE_SEGMENT_KEY.AREA],
} satisfies AppResources['Enums'];
