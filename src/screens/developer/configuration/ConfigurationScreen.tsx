/*
 * Lets a developer pick a server or an edition and then restarts the app with it. The screen holds
 * the choice and the saving state, and shares them through a context with the pages of its own
 * small navigator. A page calls `save`, which only sets a flag; an effect then signs the member
 * out, waits, and closes the screen. `onClosed` runs before the store hears of the change.
 */
import type { NavigationContainerRef } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useEffect, useMemo, useRef, useState } from 'react';

import { signOutAtOnce } from '#/action/signIn/signOut';
import { withNavigationContainer } from '#/app/gate/navigationWrappers';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import type { Routes } from '#/core/navigation/routes';
import { createNavigatorConfigsV6 } from '#/core/utils/stackOptions';
import { lifecycle } from '#/platform/lifecycle';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { ChangeAppAction, ToggleShowConfigurationAction } from '#/store/actionTypes';

import { type Configuration, ConfigurationContext, type ConfigurationRoutes, type EditionEntry } from './configuration';
import { EditionList } from './EditionList';
import { EnvironmentEditList } from './EnvironmentEditList';
import { EnvironmentForm } from './EnvironmentForm';
import { EnvironmentList } from './EnvironmentList';

/** Time for the sign-out to reach the screens and the old server before the app starts again. */
const START_AFTER = 500;

const Stack = createStackNavigator<ConfigurationRoutes>();

/** Has a navigation container of its own, because the app's pages are not mounted while this screen is shown. */
const ConfigurationNavigator = withNavigationContainer(({ hasEditions }: { hasEditions: boolean }) => (
  <Stack.Navigator
    initialRouteName={hasEditions ? 'App' : 'View'}
    screenOptions={createNavigatorConfigsV6({ headerShown: false })}
  >
    {hasEditions ? (
      <Stack.Screen name="App" component={EditionList} />
    ) : (
      <>
        <Stack.Screen name="View" component={EnvironmentList} />
        <Stack.Screen name="Edit" component={EnvironmentEditList} />
        <Stack.Screen name="Detail" component={EnvironmentForm} />
      </>
    )}
  </Stack.Navigator>
));

interface ConfigurationScreenProps extends Pick<Configuration, 'listResource' | 'currentApp'> {
  /** Called just before this screen closes. The app must then start again. */
  onClosed: () => void;
}

/** Where developers choose the server, or the edition in a build that carries several. */
export function ConfigurationScreen({ listResource, currentApp, onClosed }: ConfigurationScreenProps) {
  const dispatch = useAppDispatch();
  // `currentApp` is only the starting value. Later choices live here and reach the store when the
  // screen closes after saving.
  const [activedApp, changeApp] = useState<EditionEntry | undefined>(currentApp);
  const [isSaving, setSaving] = useState(false);
  const container = useRef<NavigationContainerRef<Routes>>(null);

  // `onClosed` goes first, since the dispatch after it can take this screen away. With a list of
  // editions and a choice, the app changes to that edition; otherwise the configuration is just
  // hidden.
  const close = useEffectEvent(() => {
    onClosed();
    if (listResource && activedApp) dispatch(ChangeAppAction.of({ appName: activedApp.name }));
    else dispatch(ToggleShowConfigurationAction.of({ isShowed: false }));
  });
  // Runs once `isSaving` turns true, and nothing here turns it back. The sign-out is dispatched
  // first and the screen closes 500 ms later. If the screen unmounts sooner, the timer is cleared
  // and `close` does not run.
  useEffect(() => {
    if (!isSaving) return;
    dispatch(signOutAtOnce());
    const timer = setTimeout(() => close(), START_AFTER);
    return () => clearTimeout(timer);
  }, [dispatch, isSaving]);

  useEffect(
    () =>
      lifecycle.onBackButton(() => {
        // Read before going back, because the answer changes with it. From `Edit` over `View` it
        // is true, but after `goBack` it could be false, and the press would be reported as not
        // handled.
        const hasPages = container.current?.canGoBack() ?? false;
        if (hasPages) container.current?.goBack();
        return hasPages;
      }),
    [],
  );

  // Memoised so that the pages reading the context render again only when one of these values
  // changes.
  const configuration = useMemo<Configuration>(
    () => ({ listResource, currentApp, activedApp, changeApp, save: () => setSaving(true), isSaving }),
    [activedApp, currentApp, isSaving, listResource],
  );
  return (
    <ConfigurationContext value={configuration}>
      <ConfigurationNavigator forwardRef={container} hasEditions={listResource !== undefined} />
    </ConfigurationContext>
  );
}
