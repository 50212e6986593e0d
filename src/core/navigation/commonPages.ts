import { ConfigLoader } from '#/core/config/ConfigLoader';
import { Cookie } from '#/core/cookie';
import { R } from '#/resource/registry';

import { NavigationService } from './NavigationService';
import type { Routes, WebPageOptions, WebPageParameters } from './routes';
import { hasTab, switchTab } from './tabs';

/** The customer site's page for the chain's editorial content. The request's headers say which content. */
export const contentPageUrl = (): string =>
  `${(ConfigLoader.activeEnv()?.CUSTOMER_URL ?? '').replace(/\/+$/, '')}/views/cms`;

/** The picture that explains the ranks, as parameters of "ImageView". */
export const rankPage = (
  url: string | undefined,
  iconName: string = R.IconName.ic_rank,
  title = R.I18n.t('rank_detail'),
): Routes['ImageView'] => ({ url, title, iconName, textEmpty: R.I18n.t('empty_rank') });

/** Parameters of "WebPage" for a page of the chain's editorial content. */
export const contentPage = (
  url: string,
  title: string | undefined,
  headers: WebPageOptions['headers'],
): WebPageParameters => ({
  url,
  headers,
  useTopBar: true,
  topBarTitle: title,
  isLongTitleStyle: true,
  hideMainTopView: true,
  useDeviceBrowser: true,
});

/** Parameters of "WebPage" for the environment's online shop, which has bars of its own. */
export const shopPage = (retailerId: string, accountId = ''): WebPageParameters => ({
  url: ConfigLoader.activeEnv()?.ONLINE_SHOP_URL,
  headers: { 'X-ARG-retailerId': retailerId, 'X-ARG-accountId': accountId },
  customTopBarHeight: 0,
  isOnlineShopping: true,
});

/**
 * Parameters of "WebPage" for the tap service, where members check in, redeem and use coupons. It also removes the
 * cookies of the last visit. The page sets new ones.
 */
export async function tapServicePage(
  title: string,
  page: Pick<WebPageOptions, 'url' | 'command' | 'cookies'>,
): Promise<WebPageParameters> {
  await Cookie.clear().catch(() => undefined);
  return {
    ...page,
    cookies: { ...R.Constants.quarvelCookies, ...page.cookies },
    useTopBar: true,
    topBarTitle: R.Layout.useQuarvelTitle ? title : '',
    scrollEnabled: false,
  };
}

/** Shows the picture that explains the retailer's ranks. */
export function openRankDetail(
  retailer: { tierInfoUrl?: string } | undefined,
  iconName?: string,
  title?: string,
): void {
  if (retailer) NavigationService.navigate('ImageView', rankPage(retailer.tierInfoUrl, iconName, title));
}

/** Shows what members get for their points, in the edition's tab for it or on a page above the tabs. */
export function openExchange(): void {
  if (hasTab('REWARD')) switchTab('REWARD');
  else NavigationService.navigate('Reward');
}
