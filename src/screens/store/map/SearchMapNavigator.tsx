/*
 * Stacks the store map and the detail page of a store, and hands both the same screen props
 * through one `passes` rule.
 */
import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import { type SearchMapProps, SearchMapView } from '#/uikit/map/SearchMapView';

import { searchHeader } from '../SearchHeader';

const screens: Screens<SearchMapProps> = {
  SearchMapView: { screen: SearchMapView, passes: all },
  StoreDetailView: { passes: all },
};

interface SearchMapNavigatorProps<Props> {
  screenProps: Props;
  hideHeader?: boolean;
}

/** The stores on a map, and the page of the chosen one. */
export function SearchMapNavigator<Props extends SearchMapProps>(props: SearchMapNavigatorProps<Props>) {
  const { screenProps, hideHeader = false } = props;
  // With `hideHeader`, the stack gets no options at all, so the search header is not set up here.
  const options = hideHeader ? undefined : searchHeader('title_search_map');
  return <ScreenStack screens={screens} screenProps={screenProps} options={options} />;
}
