import '#/platform/gestures';

import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { getLogger } from '#/core/log/AppLogger';
import { persistor, store } from '#/store/store';

import { AppContainer } from './AppContainer';
import type { Editions } from './edition';
import { settleDeviceKey } from './startUp/deviceKey';

// `RootBoundary` imports them from here. With a dynamic import of their own, shared code would move into the first
// bundle.
export { recordCrash } from '#/core/log/recordCrash';
export { startPlain } from '#/app/gate/plainStart';

interface PlatformProps extends Editions {
  children?: ReactNode;
}

/** The first request needs both. If they cannot be read, the app starts without them. */
const restored = Promise.all([persistor.ready, settleDeviceKey()]).catch((error: unknown) =>
  getLogger().error('The last state cannot be restored', error),
);

/** Mounts the app once the stored state of the last run is loaded. */
export function Platform({ children, ...container }: PlatformProps) {
  const [isRestored, setRestored] = useState(false);
  useEffect(() => {
    void restored.then(() => setRestored(true));
  }, []);
  if (!isRestored) return null;
  return (
    <Provider store={store}>
      {/* If the initial metrics are missing, it draws nothing until the window has some. */}
      <SafeAreaProvider initialMetrics={initialWindowMetrics} style={StyleSheet.absoluteFill}>
        <AppContainer {...container} />
      </SafeAreaProvider>
      {children}
    </Provider>
  );
}
