type ProductsListener = (productIds: string[]) => void;

let usedProducts: string[] = [];
const listeners = new Map<symbol, ProductsListener>();

function notify(): void {
  // Each listener gets its own copy, so that none can change the list.
  for (const listener of [...listeners.values()]) listener([...usedProducts]);
}

/** The member-card products used since sign-in; the sign-out clears them. */
export const subscriptionState = {
  /** Answers the function that ends the registration. */
  addEventListener(eventName: 'productUsed', callback: ProductsListener): () => void {
    if (eventName !== 'productUsed') {
      console.warn(`[subscriptionState] addEventListener eventName:${String(eventName)} not exist`);
      return () => {};
    }
    const id = Symbol(eventName);
    listeners.set(id, callback);
    return () => {
      listeners.delete(id);
    };
  },

  trackProductUsed(id: string): void {
    if (usedProducts.includes(id)) return;
    usedProducts.push(id);
    notify();
  },

  getProductUsed(): string[] {
    return [...usedProducts];
  },

  clearProductUsed(): void {
    usedProducts = [];
    notify();
  },
};
