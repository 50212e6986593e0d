import { NavigationContainer, type NavigationContainerRef, NavigationIndependentTree } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { Routes } from '#/core/navigation/routes';
import { lifecycle } from '#/platform/lifecycle';

import { reportOptions } from './RootStackNavigator';

const screens: Screens = { DeveloperMode: {}, DeveloperViewLog: {}, ReportScreen: { options: reportOptions } };

/** The developers' tools while there is no app around them yet. */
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
      {/* From the first page there is no way back but out of here. */}
      <NavigationContainer ref={container} documentTitle={{ enabled: false }} onUnhandledAction={onClose}>
        <ScreenStack screens={screens} />
      </NavigationContainer>
    </NavigationIndependentTree>
  );
}
