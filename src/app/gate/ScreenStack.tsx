import { CommonActions, type NavigationHelpers } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import {
  type ComponentType,
  createContext,
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useImperativeHandle,
  useMemo,
} from 'react';

import type { RouteName, Routes } from '#/core/navigation/routes';
import { createNavigatorConfigsV6 } from '#/core/utils/stackOptions';

import { lazyPage } from './lazyPage';
import { guardedPage } from './PageBoundary';

export interface ScreenEntry<ScreenProps = never> {
  /** Only for screens that the start shows. The code of all others is loaded later and found by the route's name. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each screen knows its own properties
  screen?: ComponentType<any>;
  /** Picks the page's `screenProps` from those of the stack. If unset, the page gets none. */
  passes?: (screenProps: ScreenProps) => object;
  options?: StackNavigationOptions;
  /** For a page that only some editions have. Called when the stack is built. */
  isOffered?: () => boolean;
  initialParams?: object;
}

/** The pages of a stack by route name. */
export type Screens<ScreenProps = never> = { [Name in RouteName]?: ScreenEntry<ScreenProps> };

const Stack = createStackNavigator<Routes>();
const none = {};
const ScreenPropsContext = createContext<object>(none);

function withScreenProps(
  name: RouteName,
  { screen: Screen = lazyPage(name), passes }: ScreenEntry,
): ComponentType<object> {
  if (!passes) return Screen;
  return function PageWithScreenProps(props) {
    const screenProps = useContext(ScreenPropsContext);
    return <Screen {...props} screenProps={passes(screenProps as never)} />;
  };
}

/** The navigation of a stack, for code outside its pages. */
export type StackHandle = NavigationHelpers<Routes>;

interface ScreenStackProps<ScreenProps> {
  ref?: Ref<StackHandle>;
  screens: Screens<ScreenProps>;
  /** Pages get what their `passes` picks. Only these pages render again when it changes. */
  screenProps?: ScreenProps;
  /** By default the first of `screens`. */
  initialRouteName?: RouteName;
  options?: StackNavigationOptions;
}

interface WithHandleProps {
  ref?: Ref<StackHandle>;
  navigation: StackHandle;
  children: ReactNode;
}

function WithHandle({ ref, navigation, children }: WithHandleProps) {
  useImperativeHandle(ref, () => navigation, [navigation]);
  // A new stack that begins with several pages does not report them, so the bar over the tabs would miss the way back.
  useEffect(() => {
    if (navigation.getState().index > 0) navigation.dispatch((state) => CommonActions.reset(state));
  }, [navigation]);
  return children;
}

export function ScreenStack<ScreenProps extends object>(props: ScreenStackProps<ScreenProps>) {
  const { ref, screens, screenProps, initialRouteName, options } = props;
  const pages = useMemo(
    () =>
      (Object.keys(screens) as RouteName[]).flatMap((name) => {
        const page = screens[name] as ScreenEntry;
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
          <WithHandle ref={ref} navigation={navigation as StackHandle}>
            {children}
          </WithHandle>
        )}
        screenLayout={guardedPage}
        // Pages under the top one stay mounted. The navigator's own option to detach them breaks the layout in
        // browsers.
        screenOptions={createNavigatorConfigsV6({ headerShown: false, ...options })}
      >
        {pages.map((page) => (
          <Stack.Screen key={page.name} {...page} />
        ))}
      </Stack.Navigator>
    </ScreenPropsContext>
  );
}
