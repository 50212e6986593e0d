import { NavigationContainer, type NavigationContainerRef, NavigationIndependentTree } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { Routes } from '#/core/navigation/routes';
import { lifecycle } from '#/platform/lifecycle';

import { reportOptions } from './RootStackNavigator';

const screens: Screens = { DeveloperMode: {}, DeveloperViewLog: {}, ReportScreen: { options: reportOptions } };

/** The developers' tools during the start, before the app's navigation is there. */
export function EarlyTools({ onClose }: { onClose: () => void }) {
  const container = useRef<NavigationContainerRef<Routes>>(null);
  useEffect(
    () =>
      lifecycle.onBackButton(() => {
        container.current?.goBack();
        return true;
      }),
    [],
  );
  return (
    <NavigationIndependentTree>
      {/* Nothing handles "back" on the first page, so it closes the tools. */}
      <NavigationContainer ref={container} documentTitle={{ enabled: false }} onUnhandledAction={onClose}>
        <ScreenStack screens={screens} />
      </NavigationContainer>
    </NavigationIndependentTree>
  );
}
