import { useSyncExternalStore } from 'react';

import { createListeners } from '#/core/events/listeners';

interface SplashState {
  /** At rest: building a screen would no longer make it stumble. */
  logo: 'moving' | 'resting' | 'over';
  /**
   * The app stands over the splash and adds what it has to say. Once it has a first screen, the splash covers that
   * while it comes together, and fades away over it.
   */
  place: 'below' | 'above' | 'leaving' | 'gone';
  /** Address of the retailer's own picture; null when there is none. Nothing until the state is there. */
  background?: string | null;
}

const beginning: SplashState = { logo: 'moving', place: 'below' };

let state = beginning;
const listeners = createListeners();

/** Where the splash, which is there before the app, and the app behind it meet. */
export const splash = {
  change(changes: Partial<SplashState>): void {
    state = { ...state, ...changes };
    listeners.tell();
  },
  restart: () => splash.change(beginning),
};

export const useSplash = () => useSyncExternalStore(listeners.add, () => state);
