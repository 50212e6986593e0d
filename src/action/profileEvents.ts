import { createListeners } from '#/core/events/listeners';

export const EDIT_PROFILE = 'EDIT_PROFILE';
/** The online shop begins anew. */
export const RESET = 'RESET';

export type ProfileEvent = typeof EDIT_PROFILE | typeof RESET;

const listeners = createListeners<[event: ProfileEvent, data?: unknown]>();

/** Tells pages that show the member's profile to draw themselves again. */
export const ProfileEvents = {
  EDIT_PROFILE,
  RESET,
  /** Answers how many listeners were told. */
  notify: listeners.tell,
  /** Answers the function that ends the subscription. */
  subscription: listeners.add,
};
