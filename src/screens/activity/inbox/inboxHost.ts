import type { MainNavigation } from '#/app/gate/shell';

/** What the inbox pages get from the tab, or from `InboxScreen` above the tabs. */
export interface InboxHost {
  /** Opens pages above the tabs. */
  rootNavigation: MainNavigation;
  /** Title of the pages' own top bars. Undefined inside the tab, where the bar over the tabs has the title. */
  barTitle?: string;
}
