/**
 * Also takes the view's controls out of the keyboard's way, and keeps its layout for the next time. Screens override an
 * inherited `visibility`.
 */
export const hiddenStyle = { contentVisibility: 'hidden' };
