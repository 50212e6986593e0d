/*
 * Lets tests run React Navigation with a router of their choice and bare screens. `plainNavigator`
 * turns the router and a map from route names to components into one component, and
 * `renderNavigation` mounts it in a container that passes its ref and state changes to the
 * `NavigationService`.
 */
import {
  createNavigatorFactory,
  NavigationContainer,
  type StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { render, type RenderResult } from '@testing-library/react';
import type { ComponentType, ReactNode } from 'react';

import { NavigationService, navigationRef } from '#/core/navigation/NavigationService';

/** A navigator without any design, which only renders its routes. */
export function plainNavigator(router: unknown, routes: { [name: string]: ComponentType }): ComponentType {
  const { Navigator, Screen } = createNavigatorFactory((props: { children: ReactNode }) => {
    const { state, descriptors, NavigationContent } = useNavigationBuilder(
      router as typeof StackRouter,
      props as never,
    );
    // Renders all routes in the state, not just the focused one, so a test also finds the screens
    // that lie beneath.
    return <NavigationContent>{state.routes.map(({ key }) => descriptors[key]?.render())}</NavigationContent>;
  })() as unknown as { Navigator: ComponentType<{ children: ReactNode }>; Screen: ComponentType<object> };
  return () => (
    <Navigator>
      {Object.entries(routes).map(([name, component]) => (
        <Screen key={name} {...{ name, component }} />
      ))}
    </Navigator>
  );
}

/** Connects the outermost navigator with the `NavigationService`, as the app does. */
export const renderNavigation = (Outermost: ComponentType): RenderResult =>
  render(
    <NavigationContainer
      ref={navigationRef}
      navigationInChildEnabled
      onStateChange={(state) => state && NavigationService.saveNavigationState(state)}
    >
      <Outermost />
    </NavigationContainer>,
  );
