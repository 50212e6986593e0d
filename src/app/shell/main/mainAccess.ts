import { Keyboard } from 'react-native';

import type { MainNavigation, NinjaCallback } from '#/app/gate/shell';
import type { StoreAccess } from '#/store/thunk';

/**
 * What the parts of the main screen work with. It stays the same record as long as the screen lives, and each
 * member answers for the moment of the call: timers and listeners may keep it.
 */
export interface MainAccess extends StoreAccess {
  /** Of the main stack, which holds the tabs and the pages above them. */
  navigation: MainNavigation;
  /** Shows a text in the shell's bottom alert. */
  ninjaCallback: NinjaCallback;
  /** Position of the tab in front. */
  currentTab(): number;
}

/** Opens a page above the tabs; the keyboard of the screen before would stay in front of it. */
export function openPage({ navigation }: Pick<MainAccess, 'navigation'>): MainNavigation['navigate'] {
  Keyboard.dismiss();
  return navigation.navigate;
}

export const isOnline = ({ getState }: StoreAccess): boolean => getState().connection.isConnected;

/** Tells the member when there is no connection, and whether to go on. */
export function requireConnection(access: MainAccess): boolean {
  if (isOnline(access)) return true;
  access.ninjaCallback('error_no_internet_connection');
  return false;
}
