import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getLogger } from '#/core/log/AppLogger';
import type { RouteName } from '#/core/navigation/routes';
import { sleep } from '#/core/utils/waiting';
import { R } from '#/resource/registry';
import { EmptyView } from '#/uikit/page/EmptyView';
import { PatientSpinner } from '#/uikit/progress/PatientSpinner';

const RETRY_AFTER = 1000;

/** The developers' configuration takes the place of the whole app: it is no route, but loaded like one. */
type PageName = RouteName | 'ConfigurationScreen';

/** Screens by route name; each gets the kit's `navigation` and `route`, and the `screenProps` of its stack. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each screen knows its own properties
export type PageCode = { [Name in PageName]?: ComponentType<any> };

/** The code of all pages, loaded as one when the first of them is opened, or in a quiet moment before. */
let load: () => Promise<PageCode> = () => Promise.resolve({});
let loaded: PageCode | undefined;
let loading: Promise<PageCode> | undefined;

/** For the shell, which alone knows the screens. */
export function setPageCode(loader: () => Promise<PageCode>): void {
  load = loader;
}

/** In a browser the code comes over the network: it is asked for until it is there. */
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

/** The screen of a route, whose code may still have to be loaded. */
function makePage(name: PageName): ComponentType<object> {
  return function LazyPage(props) {
    // Suspense would do the same, but holds what has arrived back for up to 300 ms.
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

/** The same component each time, so that a navigator keeps its screen. */
export function lazyPage(name: PageName): ComponentType<object> {
  const page = pages.get(name) ?? makePage(name);
  pages.set(name, page);
  return page;
}

const styles = StyleSheet.create({ screen: { alignItems: 'center', flex: 1, justifyContent: 'center' } });
