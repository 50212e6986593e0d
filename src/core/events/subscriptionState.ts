import { Timer } from '../timer';
import { createListeners } from './listeners';

let usedProducts: readonly string[] = [];
const listeners = createListeners<[productIds: readonly string[]]>();

function change(products: readonly string[]): void {
  usedProducts = products;
  listeners.tell(products);
}

/** The member-card products in use; the sign-out clears them. */
export const subscriptionState = {
  /** Returns the function that removes the listener. */
  addEventListener(eventName: 'productUsed', callback: (productIds: string[]) => void): () => void {
    if (eventName === 'productUsed') return listeners.add((productIds) => callback([...productIds]));
    console.warn(`[subscriptionState] addEventListener eventName:${String(eventName)} not exist`);
    return () => {};
  },

  /** Marks the product as used for these seconds. Without them, until the sign-out. */
  trackProductUsed(id: string, seconds?: number): void {
    if (!usedProducts.includes(id)) change([...usedProducts, id]);
    if (!seconds) return;
    const release = () => change(usedProducts.filter((used) => used !== id));
    Timer.setTimeout(subscriptionState, id, release, seconds * 1000);
  },

  getProductUsed: (): string[] => [...usedProducts],

  clearProductUsed(): void {
    Timer.clearTimeout(subscriptionState);
    change([]);
  },
};
