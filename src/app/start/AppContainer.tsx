import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { NavigationService } from '#/core/navigation/NavigationService';
import { lifecycle } from '#/platform/lifecycle';
import { R } from '#/resource/registry';

import { RootStackNavigator } from '../shell/RootStackNavigator';
import type { Edition } from './edition';

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'transparent' } };

/** Loads the edition's resources, then holds the one navigation container that every screen lives in. */
export function AppContainer({ currentApp }: { currentApp: Edition }) {
  const [loaded, setLoaded] = useState<Edition>();
  if (loaded !== currentApp) {
    R.load(currentApp.resources);
    setLoaded(currentApp);
  }
  useEffect(() => {
    void lifecycle.hideLaunchScreen();
    // The navigation kit listens to a phone's back button itself, but to none in the browser. Being the first
    // listener, this one is asked last.
    const stop = lifecycle.onBackButton(() => {
      const open = NavigationService.navigationRef.canGoBack();
      NavigationService.goBack();
      return open;
    });
    return () => {
      stop();
      NavigationService.isReadyRef.current = false;
    };
  }, []);
  return (
    <NavigationContainer
      ref={NavigationService.navigationRef}
      navigationInChildEnabled
      theme={theme}
      documentTitle={{ enabled: false }}
      onReady={() => {
        NavigationService.isReadyRef.current = true;
      }}
      onStateChange={(state) => state && NavigationService.saveNavigationState(state)}
    >
      <RootStackNavigator />
    </NavigationContainer>
  );
}
