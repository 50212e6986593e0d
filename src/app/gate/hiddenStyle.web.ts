/**
 * Keeps the layout for the next time, and the hidden controls get no keyboard focus. `visibility: hidden` would not be
 * enough, because screens override it.
 */
export const hiddenStyle = { contentVisibility: 'hidden' };
