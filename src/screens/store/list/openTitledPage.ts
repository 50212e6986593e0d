import type { MainNavigation } from '#/app/gate/shell';
import { Analytics } from '#/core/analytics/Analytics';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

/** Opens a web page of the edition inside the app, with its title in the top bar. */
export function openTitledPage(navigation: MainNavigation, title = '', url = ''): void {
  Analytics.logEvent(`open_${title}`, { url });
  navigation.navigate('WebPage', { url, useTopBar: true, topBarTitle: title && R.I18n.lookup(title as LocaleKey) });
}
