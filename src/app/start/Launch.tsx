import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useFontsReady } from '#/core/fontLoader';

import type { Editions } from './edition';
import { loadResources } from './loadResources';
import { RootBoundary } from './RootBoundary';
import { SplashScreen } from './SplashScreen';

const RETRY_AFTER = 1000;

/** In a browser the code comes over the network, so a failed request is repeated. */
async function loadPlatform(): Promise<ComponentType<Editions>> {
  try {
    return (await import('./Platform')).Platform;
  } catch (error) {
    console.warn('The app could not be loaded', error);
    await new Promise((resolve) => setTimeout(resolve, RETRY_AFTER));
    return loadPlatform();
  }
}

function SplashAndApp(editions: Editions) {
  const { currentApp, listResource } = editions;
  const hasChoice = Boolean(listResource?.length);
  useState(() => hasChoice || loadResources(currentApp));
  const canDrawText = useFontsReady();
  // Not Suspense: React delays what it shows afterwards by up to 300 ms.
  const [Platform, setPlatform] = useState<ComponentType<Editions>>();
  useEffect(() => {
    void loadPlatform().then((loaded) => setPlatform(() => loaded));
  }, []);
  return (
    <View style={styles.screen}>
      {/* With several editions, only the loaded app knows which splash to show. */}
      {(!hasChoice || Platform) && <SplashScreen />}
      {canDrawText && Platform && <Platform {...editions} />}
    </View>
  );
}

/** Shows the splash at once, and the app as soon as its code is loaded. */
export const Launch = (editions: Editions) => (
  <RootBoundary>
    <SplashAndApp {...editions} />
  </RootBoundary>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
