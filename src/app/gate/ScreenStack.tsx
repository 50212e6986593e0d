import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { type ComponentType, createContext, useContext, useMemo } from 'react';

import type { RouteName, Routes } from '#/core/navigation/routes';
import { createNavigatorConfigsV6 } from '#/core/utils/stackOptions';

import { lazyPage } from './lazyPage';

/** A page of a stack. */
export interface Page<ScreenProps = never> {
  /** For a screen that the first picture needs. All others are found by their route's name when they are opened. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each screen knows its own properties
  screen?: ComponentType<any>;
  /** Picks the page's own `screenProps` from those of the stack; without it the page gets none. */
  passes?: (screenProps: ScreenProps) => object;
  options?: StackNavigationOptions;
}

/** The pages of a stack by route name. */
export type Screens<ScreenProps = never> = { [Name in RouteName]?: Page<ScreenProps> };

const Stack = createStackNavigator<Routes>();
const none = {};
const ScreenPropsContext = createContext<object>(none);

function withScreenProps(name: RouteName, { screen: Screen = lazyPage(name), passes }: Page): ComponentType<object> {
  if (!passes) return Screen;
  return function PageWithScreenProps(props) {
    const screenProps = useContext(ScreenPropsContext);
    return <Screen {...props} screenProps={passes(screenProps as never)} />;
  };
}

interface ScreenStackProps<ScreenProps> {
  screens: Screens<ScreenProps>;
  /** Handed to the pages that ask for them, which alone are drawn again when they change. */
  screenProps?: ScreenProps;
  /** The first of the screens when absent. */
  initialRouteName?: RouteName;
  options?: StackNavigationOptions;
}

/** A stack of these pages. */
export function ScreenStack<ScreenProps extends object>(props: ScreenStackProps<ScreenProps>) {
  const { screens, screenProps, initialRouteName, options } = props;
  const pages = useMemo(
    () =>
      (Object.keys(screens) as RouteName[]).map((name) => {
        const page = screens[name] as Page;
        return { name, component: withScreenProps(name, page), options: page.options };
      }),
    [screens],
  );
  return (
    <ScreenPropsContext value={screenProps ?? none}>
      <Stack.Navigator
        initialRouteName={initialRouteName}
        // Pages beneath the top one stay as they are. In browsers the navigator's own switch for it breaks the layout.
        screenOptions={createNavigatorConfigsV6({ headerShown: false, ...options })}
      >
        {pages.map((page) => (
          <Stack.Screen key={page.name} {...page} />
        ))}
      </Stack.Navigator>
    </ScreenPropsContext>
  );
}
