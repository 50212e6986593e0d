import { CommonActions, type NavigationProp, type NavigationState, type ParamListBase } from '@react-navigation/native';

import type { PlatformStore } from '#/core/api/types/store';

/** The store or coupon that the member wants to order with. Another page hands it to the tab that it switches to. */
export interface HandOver {
  store?: PlatformStore;
  coupon?: { id: string; storeId?: string; retailerId?: string };
}

/** Navigation of a page in the tab's stack. */
type PageNavigation = Pick<NavigationProp<ParamListBase>, 'getParent'>;

export function readHandOver(navigation: PageNavigation): HandOver | undefined {
  const tabs = navigation.getParent()?.getState();
  const { coupon, store } = (tabs?.routes[tabs.index]?.params ?? {}) as HandOver;
  if (coupon) return { coupon };
  return store && { store };
}

/** Clear it in the same tick as opening the order: an ordering page that still finds a hand-over closes itself. */
export function clearHandOver(navigation: PageNavigation): void {
  if (readHandOver(navigation)) navigation.getParent()?.setParams({ coupon: undefined, store: undefined });
}

/** Closes the ordering page of another tab, if it is in front there. That tab then shows its first page. */
export function closeShopOrder(navigation: PageNavigation, tab: 'TAKEOUT' | 'DELIVERY', page: string): void {
  const parent = navigation.getParent();
  const tabs = parent?.getState();
  const route = tabs?.routes.find(({ name }) => name === tab);
  const stack = route?.state as NavigationState | undefined;
  if (!parent || !tabs || !route || stack?.routes?.[stack.index ?? 0]?.name !== page) return;
  const routes = stack.routes.filter(({ name }) => name !== page);
  // After a payment outside the app, the page may be alone in its stack. Without a state the tab builds a new stack.
  const rest = routes.length > 0 ? { ...stack, routes, index: 0 } : undefined;
  const others = tabs.routes.map((each) => (each === route ? { ...route, state: rest } : each));
  parent.dispatch(CommonActions.reset({ ...tabs, routes: others } as NavigationState));
}
