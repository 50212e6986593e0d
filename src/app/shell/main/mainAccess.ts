import { CommonActions } from '@react-navigation/native';
import { Keyboard } from 'react-native';

import type { MainNavigation } from '#/app/gate/shell';
import type { ParametersOf, RouteName } from '#/core/navigation/routes';
import type { StoreAccess } from '#/store/thunk';

/**
 * Shared by the parts of the main screen. The object never changes while the screen is mounted, and its members always
 * return current values. Timers and listeners may therefore keep it.
 */
export interface MainAccess extends StoreAccess {
  /** The main stack's navigation. */
  navigation: MainNavigation;
  /** Position of the tab in front. */
  currentTab(): number;
}

/** Opens a page above the tabs. It closes the keyboard first, which would otherwise cover the page. */
export function openPage<Name extends RouteName>(
  { navigation }: Pick<MainAccess, 'navigation'>,
  name: Name,
  ...[parameters]: ParametersOf<Name>
): void {
  Keyboard.dismiss();
  navigation.dispatch(CommonActions.navigate(name, parameters));
}
