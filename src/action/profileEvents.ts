export const EDIT_PROFILE = 'EDIT_PROFILE';
/** The online shop begins anew. */
export const RESET = 'RESET';

export type ProfileEvent = typeof EDIT_PROFILE | typeof RESET;
type Listener = (event: ProfileEvent, data?: unknown) => void;

const listeners = new Map<symbol, Listener>();

/** Tells pages that show the member's profile to draw themselves again. */
export const ProfileEvents = {
  EDIT_PROFILE,
  RESET,

  /** Answers how many listeners were told. */
  notify(event: ProfileEvent, data?: unknown): number {
    const told = [...listeners.values()];
    for (const listener of told) listener(event, data);
    return told.length;
  },

  /** Answers the function that ends the subscription. */
  subscription(listener: Listener): () => void {
    const id = Symbol('profile listener');
    listeners.set(id, listener);
    return () => {
      listeners.delete(id);
    };
  },
};
