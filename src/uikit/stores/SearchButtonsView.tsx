import { StyleSheet, View } from 'react-native';

import { useConnectionCheck } from '#/core/connectionCheck';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { SearchButton } from '#/uikit/search/SearchButton';

type SearchRoute = 'SearchAreaScreen' | 'SearchMapScreen';

/** A navigation that can open the store searches. */
export interface SearchNavigation {
  navigate(name: SearchRoute, parameters: Routes[SearchRoute]): void;
}

export interface SearchButtonsViewProps {
  navigation: SearchNavigation;
  /** What the member needs the store for. */
  type?: 'favorite' | 'takeout';
  /** Space on both sides, and between the buttons. */
  padding?: number;
  /** Minimum height of each button. */
  height?: number;
}

/** The two ways to find a store: by its area, and on the map. */
export function SearchButtonsView(props: SearchButtonsViewProps) {
  const { isSmallWidth, isSmallHeight } = R.Dimens;
  const { navigation, type = R.Enums.SEARCH_STORE_TYPE.FAVORITE } = props;
  const { padding = isSmallWidth ? 16 : 32, height = isSmallHeight ? 44 : 64 } = props;
  const checkConnection = useConnectionCheck();

  const open = (route: SearchRoute, parameters: Routes[SearchRoute]) => () => {
    if (checkConnection()) navigation.navigate(route, parameters);
  };
  const style = { minHeight: height };
  return (
    <View style={[styles.column, { gap: padding, paddingHorizontal: padding }]}>
      <SearchButton
        title={R.I18n.t('title_search_area')}
        icon={R.IconName.ic_map}
        onButtonClicked={open('SearchAreaScreen', { type })}
        style={style}
      />
      <SearchButton
        title={R.I18n.t('title_search_map')}
        icon={R.IconName.ic_gps}
        onButtonClicked={open('SearchMapScreen', { type })}
        style={style}
      />
    </View>
  );
}

const styles = StyleSheet.create({ column: { alignSelf: 'stretch' } });
