import { type ComponentType, useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Editions } from './edition';
import { LaunchPicture } from './LaunchPicture';
import type { PlatformProps } from './Platform';

const RETRY_AFTER = 1000;

/** In a browser the code comes over the network: it is asked for until it is there. */
async function loadPlatform(): Promise<ComponentType<PlatformProps>> {
  try {
    return (await import('./Platform')).Platform;
  } catch (error) {
    console.warn('The app could not be loaded', error);
    await new Promise((resolve) => setTimeout(resolve, RETRY_AFTER));
    return loadPlatform();
  }
}

/**
 * The splash's still picture at once, and over it the app as soon as its code is there. The picture stays beneath the
 * splash until the first screen stands, so that nothing shines through in between.
 */
export function Launch(editions: Editions) {
  // A suspended part would do as well, but React holds its arrival back for some 300 ms.
  const [Platform, setPlatform] = useState<ComponentType<PlatformProps>>();
  const [isOver, setOver] = useState(false);
  const onFirstScreen = useCallback(() => setOver(true), []);
  useEffect(() => {
    void loadPlatform().then((loaded) => setPlatform(() => loaded));
  }, []);
  return (
    <View style={styles.screen}>
      {!isOver && <LaunchPicture resources={editions.currentApp.resources} />}
      {Platform && <Platform {...editions} onFirstScreen={onFirstScreen} />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
