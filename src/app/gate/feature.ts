import type { TabKey } from '#/resource/enums';

import type { Screens } from './ScreenStack';
import type { HomeTabProps, ShellProps } from './shell';

/**
 * What a feature tells the shell at the start: where its pages stand. It names no screen, since their code is loaded
 * afterwards from the feature's `pages.ts`.
 */
export interface FeatureRoutes {
  /** Pages that take the whole screen, above the tabs. */
  pages?: Screens<ShellProps>;
  /** What each kind of tab holds in a stack of its own, the first page at the bottom. */
  tabs?: { [Tab in TabKey]?: Screens<HomeTabProps> };
  /** Kinds of tabs that are one page of the tab's name, with a stack of its own inside. */
  wholeTabs?: TabKey[];
}

/** For pages that want all that the shell or the tab offers. */
export const all = <Props extends object>(screenProps: Props): Props => screenProps;
