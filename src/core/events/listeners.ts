/** Listeners of one event, called in the order in which they were added. */
export function createListeners<Args extends unknown[]>() {
  const listeners = new Map<symbol, (...args: Args) => void>();
  return {
    /** Returns the function that removes the listener. */
    add(listener: (...args: Args) => void): () => void {
      const id = Symbol('listener');
      listeners.set(id, listener);
      return () => void listeners.delete(id);
    },

    /**
     * Returns how many listeners were called. Those that are added or removed meanwhile count from the next time on.
     */
    tell(...args: Args): number {
      const told = [...listeners.values()];
      for (const listener of told) listener(...args);
      return told.length;
    },
  };
}
