import { useInsideNavigationState, type FocusedRoute } from './useInsideNavigationState';

/** The route in focus one navigator further inside than `useInsideNavigationState` looks. */
export function useFocusedNavigationState<Fallback = undefined>(
  fallback?: Fallback,
): NonNullable<FocusedRoute['state']>['routes'][number] | Fallback {
  const inner = useInsideNavigationState()?.state;
  const route = inner?.index === undefined ? undefined : inner.routes[inner.index];
  return route ?? (fallback as Fallback);
}
