import { useNavigationState, type NavigationState } from '@react-navigation/native';

export type FocusedRoute = NavigationState['routes'][number];

/** The focused route of the navigator around the screen. */
export function useInsideNavigationState<Fallback = undefined>(fallback?: Fallback): FocusedRoute | Fallback {
  const route = useNavigationState((state: NavigationState | undefined) => state?.routes[state.index]);
  return route ?? (fallback as Fallback);
}
