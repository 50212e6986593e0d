import { createStackNavigator } from '@react-navigation/stack';

import type { Routes } from '#/core/navigation/routes';

import { DrawerContainer } from './DrawerContainer';
import { EmptyScreen } from './EmptyScreen';
import { stackOptions } from './stackOptions';

const Stack = createStackNavigator<Routes>();

/** One first screen, chosen by the member's state, and the problem report above everything. */
export function RootStackNavigator() {
  return (
    <Stack.Navigator screenOptions={stackOptions}>
      <Stack.Screen name="Main" component={DrawerContainer} />
      <Stack.Screen name="ReportScreen" component={EmptyScreen} options={{ presentation: 'modal' }} />
    </Stack.Navigator>
  );
}
