/*
 * Merges the routes of the features into the pages and tabs that the navigators show, and tells
 * the page loader where the pages' code is.
 */
import type { FeatureRoutes } from '#/app/gate/feature';
import { preloadPages, setPageCode } from '#/app/gate/lazyPage';
import type { Screens } from '#/app/gate/ScreenStack';
import type { HomeTabProps, ShellProps } from '#/app/gate/shell';
import { whenIdle } from '#/core/utils/whenIdle';
import type { TabKey } from '#/resource/enums';

import { featureRoutes } from './features';

// The import sits inside the function, so this module does not load that code by itself.
setPageCode(async () => (await import('./later')).pages);

const own: FeatureRoutes = { pages: { ImageView: {}, WebPage: {}, RootWebPage: {} } };

/** All pages that open above the tabs. */
export const mainStackScreens: Screens<ShellProps> = Object.assign(
  {},
  ...[own, ...featureRoutes].map(({ pages }) => pages),
);

/**
 * Features without tabs add nothing. If two name the same tab, the later one wins.
 */
export const tabScreens: { [Tab in TabKey]?: Screens<HomeTabProps> } = Object.assign(
  {},
  ...featureRoutes.map(({ tabs }) => tabs),
);

export const wholeTabs = new Set<TabKey>(featureRoutes.flatMap((feature) => feature.wholeTabs ?? []));

export async function preloadScreens(): Promise<void> {
  await whenIdle();
  await preloadPages();
}
