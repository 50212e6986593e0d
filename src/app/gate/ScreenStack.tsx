import type { NavigationHelpers } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import {
  type ComponentType,
  createContext,
  type ReactNode,
  type Ref,
  useContext,
  useImperativeHandle,
  useMemo,
} from 'react';

import type { RouteName, Routes } from '#/core/navigation/routes';
import { createNavigatorConfigsV6 } from '#/core/utils/stackOptions';

import { lazyPage } from './lazyPage';
import { guardedPage } from './PageBoundary';

/** A page of a stack. */
export interface Page<ScreenProps = never> {
  /** For a screen that the first picture needs. All others are found by their route's name when they are opened. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each screen knows its own properties
  screen?: ComponentType<any>;
  /** Picks the page's own `screenProps` from those of the stack; without it the page gets none. */
  passes?: (screenProps: ScreenProps) => object;
  options?: StackNavigationOptions;
  /** For a page that only some editions have; asked when the stack is built. */
  isOffered?: () => boolean;
  /** What its route has when the page is opened without parameters. */
  initialParams?: object;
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

/** A stack's own navigation, for what stands beside it. */
export type StackHandle = NavigationHelpers<Routes>;

interface ScreenStackProps<ScreenProps> {
  ref?: Ref<StackHandle>;
  screens: Screens<ScreenProps>;
  /** Handed to the pages that ask for them, which alone are drawn again when they change. */
  screenProps?: ScreenProps;
  /** The first of the screens when absent. */
  initialRouteName?: RouteName;
  options?: StackNavigationOptions;
}

function WithHandle({
  ref,
  navigation,
  children,
}: {
  ref?: Ref<StackHandle>;
  navigation: object;
  children: ReactNode;
}) {
  useImperativeHandle(ref, () => navigation as StackHandle, [navigation]);
  return children;
}

/** A stack of these pages. */
export function ScreenStack<ScreenProps extends object>(props: ScreenStackProps<ScreenProps>) {
  const { ref, screens, screenProps, initialRouteName, options } = props;
  const pages = useMemo(
    () =>
      (Object.keys(screens) as RouteName[]).flatMap((name) => {
        const page = screens[name] as Page;
        if (page.isOffered?.() === false) return [];
        const { options: own, initialParams } = page;
        return [{ name, component: withScreenProps(name, page), options: own, initialParams }];
      }),
    [screens],
  );
  return (
    <ScreenPropsContext value={screenProps ?? none}>
      <Stack.Navigator
        initialRouteName={initialRouteName}
        layout={({ navigation, children }) => (
          <WithHandle ref={ref} navigation={navigation}>
            {children}
          </WithHandle>
        )}
        screenLayout={guardedPage}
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
