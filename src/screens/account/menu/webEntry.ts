import { Analytics } from '#/core/analytics/Analytics';
import { R } from '#/resource/registry';

import { type MenuItem, type MenuNavigation, textOf } from './menuItem';

/** The company that made the app. Its entry is in no menu table. */
export const maker = (): MenuItem => ({ key: 'support_by', url: R.Constants.companyInfoUrl });

/** Opens an entry that has neither callback nor route, as a web page inside the app. */
export function openWebEntry(item: MenuItem, navigation: Pick<MenuNavigation, 'navigate'>): void {
  const { key, url = '' } = item;
  const isMaker = key === 'support_by';
  Analytics.logEvent(`open_${isMaker ? 'vantari_website' : key}`, { url });
  const topBarTitle = isMaker ? R.I18n.t('company_name') : textOf(item);
  navigation.navigate('WebPage', { url, useTopBar: true, topBarTitle });
}
