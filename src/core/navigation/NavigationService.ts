import {
  CommonActions,
  createNavigationContainerRef,
  DrawerActions,
  StackActions,
  TabActions,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';

import type { TabPositions } from '#/resource/enums';

import type { ParametersOf, RouteName, Routes } from './routes';

type Snapshot = NavigationState | PartialState<NavigationState>;
export type RouteRecord = { [Name in RouteName]: { name: Name; params?: Routes[Name] } }[RouteName];

/** The app's only navigation container. It is empty until the root has mounted it. */
export const navigationRef = createNavigationContainerRef<Routes>();

/** True once the container has reported that it is ready. */
const isReadyRef = { current: false };

let savedState: Snapshot | undefined;

function focusedRoute(state: Snapshot | undefined) {
  return state?.index === undefined ? undefined : state.routes[state.index];
}

/** Outermost first. */
export function focusedRoutes(state = savedState) {
  const routes = [];
  for (let route = focusedRoute(state); route; route = focusedRoute(route.state)) routes.push(route);
  return routes;
}

/** Runs the step at once, or never if the container is not ready. */
function ready(step: () => void): void {
  if (navigationRef.isReady()) step();
}

function hasDrawer(state: Snapshot | undefined): boolean {
  if (!state) return false;
  return state.type === 'drawer' || state.routes.some((route) => hasDrawer(route.state));
}

export const NavigationService = {
  navigationRef,
  isReadyRef,
  ready,

  /** Opens the route, or returns to its screen if that is already open below. */
  navigate<Name extends RouteName>(name: Name, ...[parameters]: ParametersOf<Name>): void {
    ready(() => navigationRef.dispatch(CommonActions.navigate(name, parameters, { pop: true })));
  },

  /** Opens a new screen on top, even if one of that name is already open. */
  push<Name extends RouteName>(name: Name, ...[parameters]: ParametersOf<Name>): void {
    ready(() => navigationRef.dispatch(StackActions.push(name, parameters)));
  },

  /** Takes no parameters, so that buttons can use it directly as their handler. */
  goBack(): void {
    ready(() => {
      if (navigationRef.canGoBack()) navigationRef.dispatch(CommonActions.goBack());
    });
  },

  popToTop(): void {
    ready(() => navigationRef.dispatch(StackActions.popToTop()));
  },

  /**
   * Puts the routes on top of the focused navigator and focuses the last. Routes of the same names are removed
   * first. All others stay below, while React Navigation's own reset would remove them.
   */
  reset(routes: RouteRecord[]): void {
    ready(() =>
      navigationRef.dispatch((state) => {
        const names = new Set<string>(routes.map((route) => route.name));
        const merged = [...state.routes.filter((route) => !names.has(route.name)), ...routes];
        // React Navigation gives the new routes their keys.
        return CommonActions.reset({ ...state, routes: merged, index: merged.length - 1 } as NavigationState);
      }),
    );
  },

  switchTab(name: keyof TabPositions, parameters?: object): void {
    ready(() => navigationRef.dispatch(TabActions.jumpTo(name, parameters)));
  },

  toggleDrawer(): void {
    ready(() => {
      if (hasDrawer(navigationRef.getRootState())) navigationRef.dispatch(DrawerActions.toggleDrawer());
    });
  },

  saveNavigationState(state: Snapshot): void {
    savedState = state;
  },

  /** State of the outermost tab navigator among the focused ones. */
  getCurrentTabState(): Snapshot | undefined {
    let state = savedState;
    while (state && state.type !== 'tab') state = focusedRoute(state)?.state;
    return state;
  },

  /** Names of the focused routes, outermost first. */
  getArrayCurrentRouteState: (): string[] => focusedRoutes().map(({ name }) => name),

  /** Returns a function that tells whether the member still sees the page that is in front now. */
  watchPage(): () => boolean {
    const key = () => focusedRoutes().at(-1)?.key;
    const before = key();
    return () => key() === before;
  },
};
