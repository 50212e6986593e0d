import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getLogger } from '#/core/log/AppLogger';
import { sleep } from '#/core/utils/waiting';
import { R } from '#/resource/registry';
import { PatientSpinner } from '#/uikit/progress/PatientSpinner';

const RETRY_AFTER = 1000;

export interface Preloadable {
  /** Loads the screen's code before anybody opens it. */
  preload?: () => Promise<unknown>;
}

/**
 * A screen whose code is loaded when it is first opened, or in a quiet moment before. In a browser the code comes over
 * the network: it is asked for until it is there.
 */
export function lazyScreen<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
): ComponentType<Props> & Preloadable {
  let Loaded: ComponentType<Props> | undefined;
  let loading: Promise<ComponentType<Props>> | undefined;

  const tryUntilLoaded = async (): Promise<ComponentType<Props>> => {
    try {
      return (Loaded = await load());
    } catch (error) {
      getLogger().warn('A screen could not be loaded', error);
      await sleep(RETRY_AFTER);
      return tryUntilLoaded();
    }
  };
  const preload = () => (loading ??= tryUntilLoaded());

  function LazyScreen(props: Props) {
    // Suspense would do the same, but holds what has arrived back for up to 300 ms.
    const [Screen, setScreen] = useState(() => Loaded);
    useEffect(() => {
      let left = false;
      if (!Screen) void preload().then((loaded) => !left && setScreen(() => loaded));
      return () => {
        left = true;
      };
    }, [Screen]);
    if (Screen) return <Screen {...props} />;
    return (
      <View style={[styles.screen, { backgroundColor: R.Colors.background }]}>
        <PatientSpinner />
      </View>
    );
  }
  return Object.assign(LazyScreen, { preload });
}

const styles = StyleSheet.create({ screen: { alignItems: 'center', flex: 1, justifyContent: 'center' } });
