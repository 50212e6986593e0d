import { CommonActions, type NavigationProp, type NavigationState, type ParamListBase } from '@react-navigation/native';

import type { PlatformStore } from '#/core/api/types/store';

/** What another page gave a tab when it switched to it: the store or the coupon that the member wants to order with. */
export interface HandOver {
  store?: PlatformStore;
  coupon?: { id: string; storeId?: string };
}

/** Of a page in the tab's stack. */
type PageNavigation = Pick<NavigationProp<ParamListBase>, 'getParent'>;

export function readHandOver(navigation: PageNavigation): HandOver | undefined {
  const tabs = navigation.getParent()?.getState();
  const { coupon, store } = (tabs?.routes[tabs.index]?.params ?? {}) as HandOver;
  if (coupon) return { coupon };
  return store && { store };
}

/** It is used once. Call it in one go with the opening of the order: an ordering page makes way for what is left. */
export function clearHandOver(navigation: PageNavigation): void {
  if (readHandOver(navigation)) navigation.getParent()?.setParams({ coupon: undefined, store: undefined });
}

/** Takes the ordering page out of another tab, if it is in front there. That tab then begins with its first page. */
export function closeOrder(navigation: PageNavigation, tab: 'TAKEOUT' | 'DELIVERY', page: string): void {
  const parent = navigation.getParent();
  const tabs = parent?.getState();
  const route = tabs?.routes.find(({ name }) => name === tab);
  const stack = route?.state as NavigationState | undefined;
  if (!parent || !tabs || !route || stack?.routes?.[stack.index ?? 0]?.name !== page) return;
  const routes = stack.routes.filter(({ name }) => name !== page);
  // Whoever came back from a payment has nothing beneath the page: such a stack is built anew.
  const rest = routes.length > 0 ? { ...stack, routes, index: 0 } : undefined;
  const others = tabs.routes.map((each) => (each === route ? { ...route, state: rest } : each));
  parent.dispatch(CommonActions.reset({ ...tabs, routes: others } as NavigationState));
}
