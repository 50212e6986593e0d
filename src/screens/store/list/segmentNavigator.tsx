import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { ReactNode } from 'react';

import { TabScenes } from '#/app/gate/TabScenes';

type State = TabNavigationState<ParamListBase>;

type Events = { [name: string]: { data?: undefined } };
type Props = DefaultNavigatorOptions<ParamListBase, string | undefined, State, object, Events, unknown> & {
  /** Draws the bar above the pages. `show` brings one of them to the front. */
  renderBar: (show: (name: string) => void) => ReactNode;
};

function SegmentNavigator({ renderBar, children, ...options }: Props) {
  const { state, descriptors, navigation, NavigationContent } = useNavigationBuilder<
    State,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    object,
    Events
    // The phone's back button leaves the list; it does not walk through the segments.
  >(TabRouter, { ...options, children, backBehavior: 'none' });
  return (
    <NavigationContent>
      {renderBar((name) => navigation.jumpTo(name))}
      <TabScenes state={state} descriptors={descriptors} />
    </NavigationContent>
  );
}

/** A navigator for segments. Each page may be a stack of its own. */
export const createSegmentNavigator = createNavigatorFactory(SegmentNavigator);
