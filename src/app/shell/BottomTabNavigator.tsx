/*
 * Draws a tab navigator: the screens in `TabScenes` and below them a bar with one item for each
 * route. The router holds the state, and both parts are drawn from it. A press on an item runs the
 * tab's own action or sends `tabPress` and then jumps, after which the new state comes back
 * through a render and is reported to the owner.
 */
import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigationHelpers,
  type NavigatorTypeBagBase,
  type ParamListBase,
  type StaticConfig,
  type TabActionHelpers,
  TabActions,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { type SceneOptions, TabScenes } from '#/app/gate/TabScenes';
import { shallowEqual } from '#/core/utils/comparison';
import { isIphoneX } from '#/core/utils/device';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { EndsAboveBar, useInsets } from '#/uikit/page/useInsets';

import { TabbarIndicator, TabbarIndicatorInactive, tabbarItemHeight } from './TabbarIndicator';
import { type TabAppearance, TabbarItem } from './TabbarItem';

type State = TabNavigationState<ParamListBase>;
type TabRoute = State['routes'][number];
type TabEvents = { tabPress: { data: undefined; canPreventDefault: true } };
export type TabNavigation = NavigationHelpers<ParamListBase, TabEvents> & TabActionHelpers<ParamListBase>;

/**
 * `TabScenes` reads the mounting options from this object, and the bar spreads all of it onto the
 * item. The item's own properties come after the spread, so `pressItem` replaces this `onPress`
 * there, and `press` looks it up again.
 */
export interface TabOptions extends TabAppearance, SceneOptions {
  /** Called instead of showing the tab. Such a tab never comes to the front. */
  onPress?: () => void;
}

interface BarProps {
  tabBarStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  theme?: { backgroundColor?: string };
  /** Called after each render. */
  onRef?: (tabs: { state: State; navigation: TabNavigation }) => void;
  /** Called when the state has changed, including the state of the navigators inside the tabs. */
  onStateChange?: (state: State) => void;
  /** Called after the bar has handled a press. */
  onTabbarItemPress?: (route: TabRoute) => void;
}

type Props = DefaultNavigatorOptions<ParamListBase, string | undefined, State, TabOptions, TabEvents, unknown> &
  TabRouterOptions &
  BarProps;

export function BottomTabNavigator({ children, ...props }: Props) {
  // What remains in `options`, such as `backBehavior`, goes to the navigation builder.
  const { tabBarStyle, contentStyle, theme, onRef, onStateChange, onTabbarItemPress, ...options } = props;
  const { state, navigation, descriptors, NavigationContent } = useNavigationBuilder<
    State,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    TabOptions,
    TabEvents
  >(TabRouter, { ...options, children });

  const focusedKey = state.routes[state.index]!.key;

  // The state last reported. It starts with the first state, so mounting reports nothing.
  const known = useRef(state);
  useLayoutEffect(() => onRef?.({ state, navigation }));
  // Runs after each render, but one that leaves the state as it was ends at the comparison.
  useEffect(() => {
    if (shallowEqual(known.current, state)) return;
    known.current = state;
    onStateChange?.(state);
  });

  const press = (name: string) => {
    const route = state.routes.find((one) => one.name === name)!;
    const { onPress } = descriptors[route.key]!.options;
    // Such a tab sends no `tabPress` and does not change the state.
    if (onPress) onPress();
    // The tab in front gets no event, or its stack would close all its pages.
    else if (route.key !== focusedKey) {
      // The event goes to the pressed tab's listeners, and one of them can keep the tab from
      // opening by preventing the default.
      const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
      // The target makes this navigator handle the jump, even if another one has a route of the
      // same name.
      if (!defaultPrevented) navigation.dispatch({ ...TabActions.jumpTo(route.name), target: state.key });
    }
    // Reached in all cases, also when the tab was already in front or a listener stopped the jump.
    // The new state is not drawn yet at this point.
    onTabbarItemPress?.(route);
  };
  // `press` knows the routes and the front tab of one render. Without this ref, the unchanging
  // `pressItem` would go on comparing with the tab that was in front at the first render.
  const latestPress = useRef(press);
  useLayoutEffect(() => {
    latestPress.current = press;
  });
  // Always the same function, so that only the items that have changed are drawn again.
  const pressItem = useCallback((name: string) => latestPress.current(name), []);

  // `EndsAboveBar` surrounds the scenes and not the bar: pages leave no room for the phone's bar,
  // while `Tabbar` adds that room itself.
  return (
    <NavigationContent>
      <EndsAboveBar value>
        <TabScenes state={state} descriptors={descriptors} style={contentStyle} />
      </EndsAboveBar>
      <Tabbar slots={state.routes.length} index={state.index} theme={theme} style={tabBarStyle}>
        {state.routes.map((route, index) => (
          <TabbarItem
            key={route.key}
            {...descriptors[route.key]!.options}
            name={route.name}
            focused={index === state.index}
            isLastItem={index === state.routes.length - 1}
            height={tabbarItemHeight()}
            onPress={pressItem}
          />
        ))}
      </Tabbar>
    </NavigationContent>
  );
}

interface TabbarProps extends Pick<BarProps, 'theme'> {
  slots: number;
  index: number;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Draws the indicators first and the items after them, so the items lie on top. The indicator
 * layer spans the bar from left to right, which is why its layout gives the bar's width.
 */
function Tabbar({ slots, index, theme, style, children }: TabbarProps) {
  const { bottom } = useInsets();
  const { Colors, Dimens, Layout } = R;
  // Measured, because the width can change: phones unfold, and two apps can share the screen.
  const [barWidth, setBarWidth] = useState(Dimens.MAX_WIDTH);
  // Shared by all indicators, so that they divide the same width into the same number of places. A
  // measured width of 0 is ignored and the previous one stays.
  const places = { numberOfTabItems: slots, barWidth };
  // On notched iPhones, the bar's height already includes the inset.
  const inset = os.branch === 'android' ? bottom : 0;
  // The inset is added to the height and taken off again as padding. With an inset of 48 on
  // Android, the bar grows by 48 and the items keep `TabbarHeight`. The caller's `style` comes
  // last and can override all of this.
  return (
    <View
      role="tablist"
      testID={R.IDs.tabbarContainer}
      style={[
        styles.bar,
        {
          alignItems: isIphoneX() ? 'flex-start' : 'center',
          backgroundColor: theme?.backgroundColor ?? Colors.tabbar,
          height: Dimens.TabbarHeight + inset,
          paddingBottom: inset,
        },
        Layout.tabbarShadow && { ...shadow, shadowColor: Colors.tabbarShadow },
        style,
      ]}
    >
      <View
        onLayout={({ nativeEvent }) => setBarWidth(nativeEvent.layout.width || barWidth)}
        style={[styles.indicators, { height: tabbarItemHeight() }]}
      >
        {Array.from({ length: slots }, (_, slot) => (
          <TabbarIndicatorInactive key={slot} activeIndex={slot} {...places} />
        ))}
        <TabbarIndicator activeIndex={index} {...places} />
      </View>
      {children}
      {Layout.tabbarDivider === 'top' && (
        <View
          style={[styles.divider, { backgroundColor: Colors.tabbarTopDivider, height: Dimens.heightTabbarDivider }]}
        />
      )}
    </View>
  );
}

/** Browsers only draw it if the shadow's colour is in the same style object. */
const shadow: ViewStyle = {
  elevation: 10,
  shadowOffset: { width: 0, height: 3 },
  shadowOpacity: 0.26,
  shadowRadius: 10,
};

/**
 * The indicators and the divider are laid over the whole width, so they must let presses through
 * to the items.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'center' },
  indicators: { left: 0, overflow: 'hidden', pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
  divider: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});

/**
 * Call it once, outside any component. Each call makes new component types, and React would mount
 * all the screens again if they changed between renders.
 */
export function createBottomTabNavigator<Parameters extends ParamListBase>() {
  type Bag = {
    ParamList: Parameters;
    NavigatorID: string | undefined;
    State: TabNavigationState<Parameters>;
    ScreenOptions: TabOptions;
    EventMap: TabEvents;
    NavigationList: { [Name in keyof Parameters]: unknown };
    Navigator: typeof BottomTabNavigator;
  } & NavigatorTypeBagBase;
  // The cast affects types alone: it ties the screen names and parameters to `Parameters`, which
  // the factory cannot infer from the component.
  return createNavigatorFactory(BottomTabNavigator)() as unknown as TypedNavigator<Bag, StaticConfig<Bag>>;
}
