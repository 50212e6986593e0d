import { createListeners } from './listeners';

let usedProducts: readonly string[] = [];
const listeners = createListeners<[productIds: readonly string[]]>();

function change(products: readonly string[]): void {
  usedProducts = products;
  listeners.tell(products);
}

/** The member-card products used since sign-in; the sign-out clears them. */
export const subscriptionState = {
  /** Returns the function that removes the listener. */
  addEventListener(eventName: 'productUsed', callback: (productIds: string[]) => void): () => void {
    if (eventName === 'productUsed') return listeners.add((productIds) => callback([...productIds]));
    console.warn(`[subscriptionState] addEventListener eventName:${String(eventName)} not exist`);
    return () => {};
  },

  trackProductUsed(id: string): void {
    if (!usedProducts.includes(id)) change([...usedProducts, id]);
  },

  getProductUsed: (): string[] => [...usedProducts],

  clearProductUsed: (): void => change([]),
};
