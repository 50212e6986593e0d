import type { MainNavigation, TabProps } from '#/app/gate/shell';

/** What the host of the store list gives its pages: the stores tab, or a page above the tabs. */
export interface StoresProps extends Partial<Pick<TabProps, 'onSegmentChanged'>> {
  rootNavigation: MainNavigation;
  /** Keeps the phone's lower edge free where no tab bar covers it. */
  padding?: boolean;
}
