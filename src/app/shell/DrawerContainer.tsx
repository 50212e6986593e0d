import { createDrawerNavigator } from '@react-navigation/drawer';
import { View } from 'react-native';

import type { Routes } from '#/core/navigation/routes';

import { MainStackNavigator } from './MainStackNavigator';

const Drawer = createDrawerNavigator<Routes>();

/** The menu lies behind the main stack, which moves aside to show it. */
export function DrawerContainer() {
  return (
    <Drawer.Navigator
      screenOptions={{ headerShown: false, swipeEnabled: false, drawerType: 'back', overlayColor: 'transparent' }}
      drawerContent={() => <View testID="drawer-menu" />}
    >
      <Drawer.Screen name="Home" component={MainStackNavigator} />
    </Drawer.Navigator>
  );
}
