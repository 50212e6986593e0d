/*
 * Adds each text to `phone.announcements` before offering it to the browser, so that list also
 * fills where `ariaNotify` does not exist.
 */
import type { Announce } from './announce.types';
import { phone } from './phoneControls.web';

declare global {
  interface Document {
    /** Some browsers do not have it yet. */
    ariaNotify?: (text: string, options: { priority: 'high' | 'normal' }) => void;
  }
}

export const announce: Announce = (text, canWait = false) => {
  phone.announcements.push(text);
  document.ariaNotify?.(text, { priority: canWait ? 'normal' : 'high' });
};
