/*
 * Builds the stack that starts with the tabs: the shell from useShell goes to ScreenStack as
 * screenProps, and no stack is drawn while the shell is missing.
 */
import { useEffect } from 'react';

import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import { type ShellProps, useShell } from '#/app/gate/shell';

import { MainScreen } from './MainScreen';
import { mainStackScreens, preloadScreens } from './screens';

const screens: Screens<ShellProps> = {
  Main: { screen: MainScreen, passes: (shell) => shell },
  ...mainStackScreens,
};

/** The tabs, and all pages that open above them. */
export function MainStackNavigator() {
  const shell = useShell();
  // Starts once after the first mount, and the stack does not wait for it.
  useEffect(() => void preloadScreens(), []);
  return shell && <ScreenStack screens={screens} screenProps={shell} initialRouteName="Main" />;
}
