/*
 * Registers each entry of the given screens as a route under its own key. No initialRouteName is
 * set, so React Navigation opens the first one, and the order of the object's keys decides the
 * start page.
 */
import { createStackNavigator } from '@react-navigation/stack';

import type { RouteName, Routes } from '#/core/navigation/routes';

import type { Screens } from './screens';
import { stackOptions } from './stackOptions';

const Stack = createStackNavigator<Routes>();

/** A stack that begins with the first of the screens. */
export function ScreenStack({ screens }: { screens: Screens }) {
  return (
    <Stack.Navigator screenOptions={stackOptions}>
      {(Object.keys(screens) as RouteName[]).map((name) => (
        <Stack.Screen key={name} name={name} component={screens[name]!} />
      ))}
    </Stack.Navigator>
  );
}
