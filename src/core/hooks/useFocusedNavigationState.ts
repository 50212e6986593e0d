import { useInsideNavigationState, type FocusedRoute } from './useInsideNavigationState';

/** The focused route one navigator deeper than the one from `useInsideNavigationState`. */
export function useFocusedNavigationState<Fallback = undefined>(
  fallback?: Fallback,
): NonNullable<FocusedRoute['state']>['routes'][number] | Fallback {
  const inner = useInsideNavigationState()?.state;
  const route = inner?.index === undefined ? undefined : inner.routes[inner.index];
  return route ?? (fallback as Fallback);
}
