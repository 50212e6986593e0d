import type { TabKey } from '#/resource/enums';

import type { Screens } from './ScreenStack';
import type { HomeTabProps, ShellProps } from './shell';

/**
 * Tells the shell which pages a feature has and where they open. It imports no screens: their code is loaded later,
 * from the feature's `pages.ts`.
 */
export interface FeatureRoutes {
  /** Pages above the tabs, which take the whole screen. */
  pages?: Screens<ShellProps>;
  /** The pages in the stack of each kind of tab. The stack begins with the first one. */
  tabs?: { [Tab in TabKey]?: Screens<HomeTabProps> };
  /** Tabs that are a single page, named after the tab. It may have its own stack inside. */
  wholeTabs?: TabKey[];
}

/** For pages that need all `screenProps` of their stack. */
export const all = <Props extends object>(screenProps: Props): Props => screenProps;
