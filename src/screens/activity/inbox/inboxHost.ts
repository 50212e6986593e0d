import type { MainNavigation } from '#/app/gate/shell';

/** What surrounds the pages of the inbox: the tab, or the page above the tabs. */
export interface InboxHost {
  /** Opens pages above the tabs. */
  rootNavigation: MainNavigation;
  /** Only above the tabs, where the pages have top bars of their own. */
  barTitle?: string;
}
