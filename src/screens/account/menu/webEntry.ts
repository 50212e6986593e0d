import { Analytics } from '#/core/analytics/Analytics';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import type { MenuItem, MenuNavigation } from './menuItem';

/** The company that made the app. Its entry is in no menu table. */
export const maker = (): MenuItem => ({ key: 'support_by', url: R.Constants.companyInfoUrl });

/** Opens an entry that has neither callback nor route, as a web page inside the app. */
export function openWebEntry({ key, url = '' }: MenuItem, navigation: Pick<MenuNavigation, 'navigate'>): void {
  const isMaker = key === 'support_by';
  Analytics.logEvent(`open_${isMaker ? 'vantari_website' : key}`, { url });
  const topBarTitle = R.I18n.t(isMaker ? 'company_name' : (key as LocaleKey));
  navigation.navigate('WebPage', { url, useTopBar: true, topBarTitle });
}
