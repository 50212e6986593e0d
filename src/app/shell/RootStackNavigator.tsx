/*
 * Chooses the app's first screen from the member's state and registers only that one in the root
 * stack, next to the problem report. firstRoute reads the Redux state through a selector; when its
 * answer changes, the old route is no longer defined and the new one takes its place without a
 * call to navigate. Home and Main receive the memoized shell props through render functions, while
 * the other pages are lazy components.
 */
import { createStackNavigator, type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import { type ComponentType, memo, useMemo } from 'react';

import { UserService } from '#/action/userService';
import { lazyPage } from '#/app/gate/lazyPage';
import { guardedPage } from '#/app/gate/PageBoundary';
import type { Editions } from '#/app/start/edition';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { createNavigatorConfigsV6 } from '#/core/utils/stackOptions';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';

import { DrawerContainer, type DrawerContainerProps } from './DrawerContainer';
import { HomeScreen } from './HomeScreen';

/** Without `currentApp`, developers have not chosen an edition yet. */
interface ConfigurationScreenProps extends Partial<Editions> {
  onClosed: () => void;
}

/** Pages that cover or replace the whole app. */
export const rootPages = {
  ConfigurationScreen: lazyPage('ConfigurationScreen') as ComponentType<ConfigurationScreenProps>,
  ReportScreen: lazyPage('ReportScreen'),
};

/**
 * The header has to be switched on here, because the navigator's screenOptions hide it for its
 * screens.
 */
export const reportOptions: StackNavigationOptions = {
  ...TransitionPresets.ModalSlideFromBottomIOS,
  presentation: 'modal',
  headerShown: true,
  headerBackTitle: '',
  title: 'Report a Problem',
};

const Stack = createStackNavigator<Routes>();

/** The first screen depends on what the member still has to do. */
function firstRoute({ user }: RootState): 'TierGroupScreen' | 'Register' | 'Home' | 'Main' {
  // The order matters: a member for whom both checks hold gets TierGroupScreen first, and Register
  // only after the tier group is no longer needed.
  if (UserService.needSelectTierGroup(user)) return 'TierGroupScreen';
  if (UserService.needRegister(user)) return 'Register';
  const { showHomeView, onlyShowHomeViewWhenSignUp } = R.Constants;
  // A missing or empty account list counts as new. With one account and inSignupFlow true, the
  // result is Home if onlyShowHomeViewWhenSignUp is set and Main if not, provided that
  // showHomeView is on and the member is logged in.
  const isNew = !user.accounts?.length || (onlyShowHomeViewWhenSignUp && user.inSignupFlow);
  return showHomeView && user.isLoggedIn && isNew ? 'Home' : 'Main';
}

/**
 * The first screen, which changes with the member's state, and the problem report above it. The splash redraws what is
 * around this while it fades out over the first screen.
 */
export const RootStackNavigator = memo(function RootStackNavigator({
  currentTab,
}: Pick<DrawerContainerProps, 'currentTab'>) {
  // The selector returns a plain string, so changes of the user that lead to the same route do not
  // render the navigator.
  const first = useAppSelector(firstRoute);
  const { navBar, navBarIcon, navBarTitle } = R.Colors;
  // The same object is passed on until the tab or one of the colors changes. The colors are
  // dependencies, so a render after a change of palette builds a new barStyle.
  const shell = useMemo<DrawerContainerProps>(() => {
    const barStyle = {
      titleColor: navBarTitle,
      iconColor: navBarIcon,
      secondIconColor: navBarIcon,
      backgroundColor: navBar,
    };
    return { barStyle, currentTab };
  }, [currentTab, navBar, navBarIcon, navBarTitle]);

  return (
    <Stack.Navigator screenLayout={guardedPage} screenOptions={createNavigatorConfigsV6({ headerShown: false })}>
      {first === 'TierGroupScreen' && <Stack.Screen name="TierGroupScreen" component={lazyPage('TierGroupScreen')} />}
      {first === 'Register' && (
        <Stack.Screen name="Register" component={lazyPage('Register')} initialParams={{ hideBackButton: true }} />
      )}
      {first === 'Home' && <Stack.Screen name="Home">{(route) => <HomeScreen {...route} {...shell} />}</Stack.Screen>}
      {first === 'Main' && <Stack.Screen name="Main">{() => <DrawerContainer {...shell} />}</Stack.Screen>}
      <Stack.Screen name="ReportScreen" component={rootPages.ReportScreen} options={reportOptions} />
    </Stack.Navigator>
  );
});
