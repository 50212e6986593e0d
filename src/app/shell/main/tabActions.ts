/*
 * Actions that a press on a tab can run instead of showing the tab, as `tabs.ts` wires them up.
 * They read the store and the edition's constants at the time of the press, then open a page,
 * launch an address outside or dispatch an action. The shop's address is worked out separately
 * from the way it is shown.
 */
import { openAppointmentWebsite } from '#/action/appointments';
import { Analytics } from '#/core/analytics/Analytics';
import { Communication } from '#/core/communication';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { Permission } from '#/core/permission';
import { isPlatformPage } from '#/resource/platformDomain';
import { R } from '#/resource/registry';
import { firstRetailer } from '#/store/selectors/membership';

import { type MainAccess, openPage } from './mainAccess';

/** The retailer's own shop. Without one, the environment's shop, unless that is the platform's general shop. */
export function onlineShopUrl({ getState }: Pick<MainAccess, 'getState'>): string {
  // An empty address counts as none, so the environment's shop is used.
  const ownShop = firstRetailer(getState())?.websiteUrl;
  if (ownShop) return ownShop;
  const url = ConfigLoader.activeEnv()?.ONLINE_SHOP_URL ?? '';
  return isPlatformPage(url) ? R.Constants.onlineShopUrl : url;
}

export function openOnlineShop(access: MainAccess, title: string): void {
  const url = onlineShopUrl(access);
  Analytics.logEvent('open_online_shop', { url });
  // The picture wins over launching the address, and a web page is the last choice. The event
  // above logs the address in all three cases.
  if (R.Constants.onlineShopImage) openPage(access, 'ImageView', { url: R.Images.img_online_shop, title });
  else if (R.Layout.launchURL) Communication.launchURL(url);
  else {
    openPage(access, 'WebPage', {
      url,
      mediaPlaybackRequiresUserAction: R.Constants.mediaPlaybackWhenOpenOnlineShopTab,
      useTopBar: true,
      topBarTitle: title,
    });
  }
}

export function openWebsite(access: MainAccess, title: string): void {
  const { webTabInAppURL, webTabURL } = R.Constants;
  if (webTabInAppURL) openPage(access, 'WebPage', { url: webTabInAppURL, useTopBar: true, topBarTitle: title });
  else Communication.launchURL(webTabURL);
}

export function bookTable(access: MainAccess, title: string): void {
  const { stores } = access.getState().store;
  // The first store with a reservation address wins, even if it is not first in the list. If none
  // has one, the first store is used.
  const store = stores.find(({ reservationUrl }) => reservationUrl) ?? stores[0];
  access.dispatch(openAppointmentWebsite(store, access.navigation, { useTopBar: true, topBarTitle: title }));
}

export function openCamera(access: MainAccess): void {
  const { CAMERA, SAVE_PHOTO } = Permission.PermissionType;
  // The page opens from the callback, so nothing here waits for the check.
  void Permission.checkMultiPermissions([CAMERA, SAVE_PHOTO], () => openPage(access, 'Torvessa'));
}

export function openFavouriteStores(access: MainAccess): void {
  openPage(access, 'FavoriteStores');
}
