/*
 * Builds a palette from three brand colours and gives its shades to named parts of the screens.
 * The palette itself is spread into the table, so plain names such as button and buttonText, which
 * enums.ts reads from here, come from mainColors. The resource pack later joins both tables of
 * this module into one.
 */
import { mainColors } from '#/resource/brandColors';
import type { AppResources } from '#/resource/registry';

/**
 * The other shades used below, such as rose, shine and carrot, are also read from this result.
 */
const palette = mainColors({ primary: '#BF0200', bar: '#FFD000', highlight: '#FFE6BB' });

/**
 * The palette is spread first, so a key written below it wins over a palette entry of the same
 * name.
 */
export const colors = {
  ...palette,
  couponTagPerAccount: palette.rose,
  emptyText: palette.grey,
  homeFeatureButton: palette.black,
  homeViewButtonBackground: palette.black,
  navBarIcon: palette.black,
  navBarTitle: palette.black,
  pointEarnBalance: palette.white,
  pointMapCover: palette.black,
  popoverBackground: palette.shine,
  rankingRowActiveBgColor: palette.shine,
  storeReserveButton: palette.carrot,
} satisfies AppResources['Colors'];

/** No code reads these colours, so changing them has no effect. */
export const unreadColors = {
  tabbarBagdeText: palette.white,
  tabbarSelectedBagdeText: palette.white,
  webPageToolbar: palette.light_grey,
  webPageToolbarDisableIcon: palette.grey,
  webPageToolbarEnableIcon: palette.primary,
  pickerItemSelectedText: palette.primary,
  pickerText: palette.primary,
  pickerView: palette.white,
  upgradeButtonSkip: palette.grey70,
  settingTintControl: palette.green,
  requireLoginHomeViewIcon: palette.primary,
  requireLoginHomeViewText: palette.light_black,
  registerAdditionalBackground: palette.light_grey,
  registerAdditionalText: palette.light_black,
  registerTitleBackground: palette.yellow,
  homeViewButtonBottomBackground: 'transparent',
  homeViewRequireLoginBg: 'transparent',
  mainHomeBottomBackground: 'transparent',
  couponComing: palette.orange,
  couponTagPerAccountStore: palette.green,
  couponTagPerCampaign: palette.orange,
  couponTagPerCoupon: palette.green,
  couponUsed: palette.green,
  storeAreaHeaderTitle: palette.white,
} satisfies AppResources['Colors'];
