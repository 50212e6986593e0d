import type { StackHeaderProps, StackNavigationOptions } from '@react-navigation/stack';

import type { PlatformStore } from '#/core/api/types/store';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { TopView } from '#/uikit/page/TopView';
import { Icon } from '#/uikit/text/Icon';

/** As members know it, wherever a store's name is the title of its page. */
export const titleOfStore = ({ name, namePublic }: PlatformStore): string => name || namePublic || '';

/** The bar above the pages that lead to a store. A page's own title comes with its route, that of all with `given`. */
export function searchHeader(title: LocaleKey, given?: string): StackNavigationOptions {
  return {
    headerShown: true,
    header({ route }: Pick<StackHeaderProps, 'route'>) {
      const { searchAreaNav, searchAreaNavUnderline, searchAreaNavTitle, searchAreaNavIcon } = R.Colors;
      const own = (route.params ?? {}) as { title?: string };
      return (
        <TopView
          title={own.title || given || R.I18n.t(title)}
          titleStyle={{ color: searchAreaNavTitle }}
          backgroundColor={searchAreaNav}
          underlineColor={searchAreaNavUnderline}
          leftButton={{
            view: () => <Icon name={R.IconName.ic_back} size={24} color={searchAreaNavIcon} />,
            action: NavigationService.goBack,
            label: R.I18n.t('back'),
          }}
        />
      );
    },
  };
}
