import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import { type SearchMapProps, SearchMapView } from '#/uikit/map/SearchMapView';

import { searchHeader } from '../SearchHeader';

/** Both pages get what the host gives. */
const screens: Screens<SearchMapProps> = {
  SearchMapView: { screen: SearchMapView, passes: all },
  StoreDetailView: { passes: all },
};

interface SearchMapNavigatorProps<Props> {
  screenProps: Props;
  hideHeader?: boolean;
}

/** The map of stores, and before it the page of the one that was chosen. */
export function SearchMapNavigator<Props extends SearchMapProps>(props: SearchMapNavigatorProps<Props>) {
  const { screenProps, hideHeader = false } = props;
  const options = hideHeader ? undefined : searchHeader('title_search_map');
  return <ScreenStack screens={screens} screenProps={screenProps} options={options} />;
}
