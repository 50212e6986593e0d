/*
 * Builds the navigation options for a top bar with a title and a back button, and picks the name
 * of a store to show. The options hold a function, so colours, texts and the route's title are
 * read when the bar is drawn, not when the navigator is set up.
 */
import type { StackHeaderProps, StackNavigationOptions } from '@react-navigation/stack';

import type { PlatformStore } from '#/core/api/types/store';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { TopView } from '#/uikit/page/TopView';
import { Icon } from '#/uikit/text/Icon';

/**
 * An empty `name` falls through to `namePublic`, and a store with neither gives an empty string.
 */
export const titleOfStore = ({ name, namePublic }: PlatformStore): string => name || namePublic || '';

/** The top bar of the pages that find a store. The title in a page's route comes first, then `stackTitle`. */
export function searchHeader(defaultTitle: LocaleKey, stackTitle?: string): StackNavigationOptions {
  return {
    headerShown: true,
    header({ route }: Pick<StackHeaderProps, 'route'>) {
      const { searchAreaNav, searchAreaNavUnderline, searchAreaNavTitle, searchAreaNavIcon } = R.Colors;
      // Routes without parameters have undefined here. An empty title counts as none and falls
      // through to the next candidate.
      const own = (route.params ?? {}) as { title?: string };
      return (
        <TopView
          title={own.title || stackTitle || R.I18n.t(defaultTitle)}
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
