import type { MainNavigation, TabProps } from '#/app/gate/shell';

/** What the store list gets from its host, which is the stores tab or `StoreListScreen`. */
export interface StoresProps extends Partial<Pick<TabProps, 'onSegmentChanged'>> {
  rootNavigation: MainNavigation;
}
