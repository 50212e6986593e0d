import { type NavigationProp, StackActions } from '@react-navigation/native';

import { checkTabPositionExists } from '#/core/utils/checks';
import { getKeyFromValue } from '#/core/utils/lookup';
import type { TabKey, TabPositions } from '#/resource/enums';
import { R } from '#/resource/registry';

import { NavigationService } from './NavigationService';
import type { Routes } from './routes';

/** The tab's position in the bar. Undefined if the edition does not have this tab. */
export function positionOf(tab: keyof TabPositions): number | undefined {
  const position = R.Enums.TAB_POSITION[tab];
  return checkTabPositionExists(position) ? position : undefined;
}

export const hasTab = (tab: keyof TabPositions): boolean => positionOf(tab) !== undefined;

export function tabAt(position: number | undefined): TabKey | undefined {
  if (!checkTabPositionExists(position)) return undefined;
  return getKeyFromValue<string>(R.Enums.TAB_POSITION, position) as TabKey | undefined;
}

/** Brings a tab to the front, by its key or its position. Does nothing if the edition does not have it. */
export function switchTab(tab: TabKey | number | undefined, parameters?: object): void {
  const key = tabAt(typeof tab === 'string' ? positionOf(tab) : tab);
  if (key) NavigationService.switchTab(key, parameters);
}

/** Closes the pages above the tabs, and brings a tab to the front. `mainStack` is the stack that holds both. */
export function returnToTab(
  mainStack: Pick<NavigationProp<Routes>, 'dispatch' | 'getState'>,
  tab: TabKey,
  parameters?: object,
): void {
  if (mainStack.getState()?.index) mainStack.dispatch(StackActions.popToTop());
  switchTab(tab, parameters);
}

/** Shows the member their points after something was booked. */
export function switchTabWhenFinishProcessRelatedPoint(): void {
  const { TAB_REDIRECT_CHECKEDIN } = R.Enums;
  switchTab(
    TAB_REDIRECT_CHECKEDIN
      ? TAB_REDIRECT_CHECKEDIN.find((candidate) => candidate !== undefined)
      : (positionOf('POINT') ?? positionOf('HOME')),
  );
}
