/** Listeners of one thing, told in the order in which they came. */
export function createListeners<Args extends unknown[]>() {
  const listeners = new Map<symbol, (...args: Args) => void>();
  return {
    /** Answers the function that ends the registration. */
    add(listener: (...args: Args) => void): () => void {
      const id = Symbol('listener');
      listeners.set(id, listener);
      return () => void listeners.delete(id);
    },

    /** Answers how many were told. What they add or remove meanwhile counts from the next time on. */
    tell(...args: Args): number {
      const told = [...listeners.values()];
      for (const listener of told) listener(...args);
      return told.length;
    },
  };
}
