/*
 * Puts together the drawer, its menu, the main stack and the opener of links. They share the main
 * screen through a ref from MainScreenProvider: onMainRef fills it, and the menu's commands and
 * Deeplink's callback read it when they run. The open state comes back from the drawer through
 * onSettled and goes on to the status bar and, through ShellProvider, to the pages.
 */
import { memo, useCallback, useMemo, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';

import { MainScreenProvider, type ShellProps, ShellProvider, useMainScreen } from '#/app/gate/shell';
import type { BarStyle } from '#/core/navigation/routes';
import { shallowEqual } from '#/core/utils/comparison';
import { R } from '#/resource/registry';

import { Deeplink } from './Deeplink';
import { DrawerMenu } from './DrawerMenu';
import { createDrawerNavigator, type DrawerNavigation } from './DrawerNavigator';
import { MainStackNavigator } from './MainStackNavigator';

export interface DrawerContainerProps {
  barStyle: BarStyle;
  /** Position of the first tab to show. */
  currentTab: number;
}

/**
 * Created once for the module. A navigator made during a render would be a new component type each
 * time, and React would mount everything below it again.
 */
const Drawer = createDrawerNavigator();

/** The menu opens on the side of its button. */
function menuSide(): 'left' | 'right' {
  // The setting may be one button or a list of them, and flat makes a list of both. If it is not
  // set, the list holds undefined, hence the optional access below.
  const left = [R.Enums.NAVIGATION_BUTTON.LEFT].flat();
  return left.some((button) => button?.type === R.Enums.NAVIGATION_BUTTON_TYPE.MENU) ? 'left' : 'right';
}

function Shell({ barStyle, currentTab }: DrawerContainerProps) {
  // Follows the end of the drawer's slide and not its start, so the status bar changes style after
  // the motion.
  const [isOpen, setOpen] = useState(false);
  // Relies on the MainScreenProvider that DrawerContainer puts around this component.
  const mainScreen = useMainScreen()!;

  const onMainRef = useCallback<ShellProps['onMainRef']>(
    (screen) => {
      // Writing to the ref causes no render, so code that needs the screen must read current at
      // the time of use.
      mainScreen.current = screen;
    },
    [mainScreen],
  );
  // Keeps the same object between renders, so that readers of the context render again only when
  // one of its values changes.
  const shell = useMemo<ShellProps>(
    () => ({ currentTab, barStyle, isOpen, onMainRef }),
    [barStyle, currentTab, isOpen, onMainRef],
  );

  const onCommand = useCallback(
    (command: string, values?: { tabPosition?: unknown }) => {
      // Position 0 is a valid tab, so the type is tested and not the truth of the value. With tab
      // 1 in front, a tabPosition of 2 switches to tab 2, and a tabPosition of 1 does nothing.
      const position = values?.tabPosition;
      const main = mainScreen.current;
      if (command !== 'tab_switch' || typeof position !== 'number' || !main) return;
      if (position !== main.currentTab()) main.switchTab(position);
    },
    [mainScreen],
  );

  const { DRAWER, MAIN } = R.Enums.STATUS_BAR_CONTENT_MODE;
  return (
    <View style={[styles.container, { backgroundColor: R.Colors.background }]}>
      <StatusBar translucent backgroundColor="transparent" animated barStyle={isOpen ? DRAWER : MAIN} />
      <ShellProvider value={shell}>
        <Drawer.Navigator
          side={menuSide()}
          onSettled={setOpen}
          renderMenu={(navigation: DrawerNavigation, width: number) => (
            <DrawerMenu navigation={navigation} width={width} onCommand={onCommand} />
          )}
        >
          <Drawer.Screen name="Home" component={MainStackNavigator} />
        </Drawer.Navigator>
      </ShellProvider>
      <Deeplink onQuarvel={() => mainScreen.current?._onQuarvel()} />
    </View>
  );
}

/** The shell of the app: the drawer, and the main stack next to it. */
export const DrawerContainer = memo(function DrawerContainer(props: DrawerContainerProps) {
  return (
    <MainScreenProvider>
      <Shell {...props} />
    </MainScreenProvider>
  );
}, shallowEqual);

const styles = StyleSheet.create({ container: { flex: 1 } });
