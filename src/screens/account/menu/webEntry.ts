import { Analytics } from '#/core/analytics/Analytics';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import type { MenuItem, MenuNavigation } from './menuItem';

/** The company that stands behind the app; no table names it. */
export const maker = (): MenuItem => ({ key: 'support_by', url: R.Constants.companyInfoUrl });

/** An entry without callback and route is a page inside the app. */
export function openWebEntry({ key, url = '' }: MenuItem, navigation: Pick<MenuNavigation, 'navigate'>): void {
  const isMaker = key === 'support_by';
  Analytics.logEvent(`open_${isMaker ? 'vantari_website' : key}`, { url });
  const topBarTitle = R.I18n.t(isMaker ? 'company_name' : (key as LocaleKey));
  navigation.navigate('WebPage', { url, useTopBar: true, topBarTitle });
}
