import { createListeners } from '#/core/events/listeners';

export const EDIT_PROFILE = 'EDIT_PROFILE';
/** The online shop starts again from its first page. */
export const RESET = 'RESET';

export type ProfileEvent = typeof EDIT_PROFILE | typeof RESET;

const listeners = createListeners<[event: ProfileEvent, data?: unknown]>();

/** Tells pages that show the member's profile to redraw. */
export const ProfileEvents = {
  EDIT_PROFILE,
  RESET,
  /** Returns how many listeners were notified. */
  notify: listeners.tell,
  /** Returns the function that unsubscribes. */
  subscription: listeners.add,
};
