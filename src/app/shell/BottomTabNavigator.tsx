import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigatorTypeBagBase,
  type ParamListBase,
  type StaticConfig,
  type TabActionHelpers,
  type TabNavigationState,
  TabRouter,
  type TabRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { R } from '#/resource/registry';

export interface TabOptions {
  title?: string;
  /** Create the screen only when it is first shown; on unless switched off. */
  lazy?: boolean;
}

type TabEvents = { tabPress: { data: undefined; canPreventDefault: true } };

type Props = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  TabNavigationState<ParamListBase>,
  TabOptions,
  TabEvents,
  unknown
> &
  TabRouterOptions;

/** The app's own bottom tabs: screens stay mounted once they have been shown, hidden beneath the front one. */
export function BottomTabNavigator({ children, ...options }: Props) {
  const { state, navigation, descriptors, NavigationContent } = useNavigationBuilder<
    TabNavigationState<ParamListBase>,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    TabOptions,
    TabEvents
  >(TabRouter, { ...options, children });

  const focusedKey = state.routes[state.index]!.key;
  const [loaded, setLoaded] = useState([focusedKey]);
  if (!loaded.includes(focusedKey)) setLoaded([...loaded, focusedKey]);

  const press = (route: (typeof state.routes)[number]) => {
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (!event.defaultPrevented) navigation.navigate(route.name);
  };

  return (
    <NavigationContent>
      <View style={styles.scenes}>
        {state.routes.map((route) => {
          const focused = route.key === focusedKey;
          const descriptor = descriptors[route.key]!;
          if (!focused && descriptor.options.lazy !== false && !loaded.includes(route.key)) return null;
          return (
            <View
              key={route.key}
              style={[StyleSheet.absoluteFill, !focused && styles.hidden]}
              aria-hidden={!focused}
            >
              {descriptor.render()}
            </View>
          );
        })}
      </View>
      <View role="tablist" style={[styles.bar, { backgroundColor: R.Colors.tabbar, height: R.Dimens.TabbarHeight }]}>
        {state.routes.map((route) => {
          const focused = route.key === focusedKey;
          const title = descriptors[route.key]!.options.title ?? route.name;
          return (
            <Pressable
              key={route.key}
              role="tab"
              aria-selected={focused}
              aria-label={title}
              testID={`tabbaritem-${route.name}`}
              style={styles.item}
              onPress={() => press(route)}
            >
              <Text style={{ color: focused ? R.Colors.tabbarSelectedText : R.Colors.tabbarText }}>{title}</Text>
            </Pressable>
          );
        })}
      </View>
    </NavigationContent>
  );
}

const styles = StyleSheet.create({
  scenes: { flex: 1 },
  hidden: { display: 'none' },
  bar: { flexDirection: 'row' },
  item: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});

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
  return createNavigatorFactory(BottomTabNavigator)() as unknown as TypedNavigator<Bag, StaticConfig<Bag>>;
}
