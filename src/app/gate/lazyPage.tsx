import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getLogger } from '#/core/log/AppLogger';
import type { RouteName } from '#/core/navigation/routes';
import { sleep } from '#/core/utils/waiting';
import { R } from '#/resource/registry';
import { EmptyView } from '#/uikit/page/EmptyView';
import { PatientSpinner } from '#/uikit/progress/PatientSpinner';

const RETRY_AFTER = 1000;

/** The developers' configuration screen is not a route, because it replaces the whole app. It is loaded like one. */
type PageName = RouteName | 'ConfigurationScreen';

/** Screens by route name. Each gets `navigation` and `route`, and may get `screenProps` from its stack. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each screen knows its own properties
export type PageCode = { [Name in PageName]?: ComponentType<any> };

/** Loads the code of all pages together, when the app is idle or when the first of them is opened. */
let load: () => Promise<PageCode> = () => Promise.resolve({});
let loaded: PageCode | undefined;
let loading: Promise<PageCode> | undefined;

/** Called by the shell, because this room must not import screens. */
export function setPageCode(loader: () => Promise<PageCode>): void {
  load = loader;
}

/** In a browser the code comes over the network, so a failed request is repeated. */
async function tryUntilLoaded(): Promise<PageCode> {
  try {
    return (loaded = await load());
  } catch (error) {
    getLogger().warn('The pages could not be loaded', error);
    await sleep(RETRY_AFTER);
    return tryUntilLoaded();
  }
}

export const preloadPages = (): Promise<PageCode> => (loading ??= tryUntilLoaded());

function makePage(name: PageName): ComponentType<object> {
  return function LazyPage(props) {
    // Not Suspense: React delays what it shows afterwards by up to 300 ms.
    const [code, setCode] = useState(loaded);
    useEffect(() => {
      let left = false;
      if (!code) void preloadPages().then((all) => !left && setCode(all));
      return () => {
        left = true;
      };
    }, [code]);
    const Screen = code?.[name];
    if (Screen) return <Screen {...props} />;
    return (
      <View style={[styles.screen, { backgroundColor: R.Colors.background }]}>
        {code ? <EmptyView color={R.Colors.dark} /> : <PatientSpinner />}
      </View>
    );
  };
}

const pages = new Map<PageName, ComponentType<object>>();

/**
 * Shows a route's screen once its code is loaded. Returns the same component each time, so navigators keep the screen.
 */
export function lazyPage(name: PageName): ComponentType<object> {
  const page = pages.get(name) ?? makePage(name);
  pages.set(name, page);
  return page;
}

const styles = StyleSheet.create({ screen: { alignItems: 'center', flex: 1, justifyContent: 'center' } });
