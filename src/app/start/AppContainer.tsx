/*
 * Turns the chosen edition into a running app: a layout effect loads it, and what `loadEdition`
 * returns is kept in state and handed to `App` in place of the prop. Until then nothing is
 * mounted. The shared sizes in `R.Dimens` are corrected in two places, from the first insets and
 * from the measured height. The container tells `NavigationService` when it is ready and which
 * state it is in, and the browser's back button goes through the same service.
 */
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';

import { Analytics } from '#/core/analytics/Analytics';
import { useAppStore } from '#/core/hooks/useAppStore';
import { NavigationService } from '#/core/navigation/NavigationService';
import { crashLog } from '#/platform/crashLog';
import { lifecycle } from '#/platform/lifecycle';
import { os } from '#/platform/os';
import { measureDevice, noteFirstInsets } from '#/resource/deviceMeasures';
import { createDimens } from '#/resource/dimens';
import { R } from '#/resource/registry';
import { useInsets } from '#/uikit/page/useInsets';

import { App } from './App';
import type { Edition, Editions } from './edition';
import { loadEdition } from './loadEdition';

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'transparent' } };

/**
 * Kept outside the component, so a change of edition or a remount does not log the start again.
 */
let isStartNoted = false;
function noteStart(): void {
  if (!isStartNoted) crashLog.log('app_start');
  isStartNoted = true;
}

/** On Android, the real height is only known after the first layout, because system bars may cover the window. */
function keepHeight({ nativeEvent }: LayoutChangeEvent): void {
  const { height } = nativeEvent.layout;
  // A height of 0 would make the content heights negative. With a height of 800 and bars of 56 and
  // 50, they become 744 and 694.
  if (os.branch !== 'android' || height === 0 || height === R.Dimens.MAX_HEIGHT) return;
  const { TopBarHeight, TabbarHeight } = R.Dimens;
  R.Dimens.MAX_HEIGHT = height;
  R.Dimens.ContentHeightWithoutTabbar = height - TopBarHeight;
  R.Dimens.ContentHeight = height - TopBarHeight - TabbarHeight;
}

/** Loads the edition, then mounts the app's only navigation container. */
export function AppContainer({ currentApp, listResource }: Editions) {
  const store = useAppStore();
  const [edition, setEdition] = useState<Edition>();

  useLayoutEffect(() => {
    noteStart();
    // State set in a layout effect is rendered before the next paint, so the empty first render is
    // not seen.
    setEdition(loadEdition({ currentApp, listResource }, store));
    return () => {
      NavigationService.isReadyRef.current = false;
    };
  }, [currentApp, listResource, store]);

  const insets = useInsets();
  useLayoutEffect(() => {
    if (!edition || !noteFirstInsets(insets)) return;
    // The edition's own sizes come last, so they win over the measured ones.
    Object.assign(R.Dimens, createDimens(measureDevice), edition.resources.Dimens);
  }, [edition, insets]);

  useEffect(
    () =>
      // React Navigation handles the phone's back button itself, but not the one that the browser simulates. The first
      // listener is called last, so screens can handle the press before.
      lifecycle.onBackButton(() => {
        // Read before going back: on the way from the second screen to the first, it could be
        // false afterwards although the press was used.
        const open = NavigationService.navigationRef.canGoBack();
        NavigationService.goBack();
        return open;
      }),
    [],
  );

  if (!edition) return null;
  return (
    <View style={StyleSheet.absoluteFill} onLayout={keepHeight}>
      <NavigationContainer
        ref={NavigationService.navigationRef}
        navigationInChildEnabled
        theme={theme}
        documentTitle={{ enabled: false }}
        onReady={() => {
          NavigationService.isReadyRef.current = true;
        }}
        onStateChange={(state) => {
          if (state) NavigationService.saveNavigationState(state);
          Analytics.trackingRoute();
        }}
      >
        <App currentApp={edition} listResource={listResource} />
      </NavigationContainer>
    </View>
  );
}
