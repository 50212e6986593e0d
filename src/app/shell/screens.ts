import type { FeatureRoutes } from '#/app/gate/feature';
import { preloadPages, setPageCode } from '#/app/gate/lazyPage';
import type { Screens } from '#/app/gate/ScreenStack';
import type { HomeTabProps, ShellProps } from '#/app/gate/shell';
import { whenIdle } from '#/core/utils/whenIdle';
import type { TabKey } from '#/resource/enums';

import { features } from './features';

setPageCode(async () => (await import('./later')).pages);

const own: FeatureRoutes = { pages: { ImageView: {}, WebPage: {}, RootWebPage: {} } };

/** Every page above the tabs. */
export const mainStackScreens: Screens<ShellProps> = Object.assign({}, ...[own, ...features].map(({ pages }) => pages));

export const tabScreens: { [Tab in TabKey]?: Screens<HomeTabProps> } = Object.assign(
  {},
  ...features.map(({ tabs }) => tabs),
);

export const wholeTabs = new Set<TabKey>(features.flatMap((feature) => feature.wholeTabs ?? []));

export async function preloadScreens(): Promise<void> {
  await whenIdle();
  await preloadPages();
}
