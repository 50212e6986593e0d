import { useSyncExternalStore } from 'react';

import { createListeners } from '#/core/events/listeners';

interface SplashState {
  /** Once it is resting, mounting the first screen no longer makes the logo stutter. */
  logo: 'moving' | 'resting' | 'over';
  /**
   * Where the splash is. At first it is below the app, which shows its messages over it. Then it covers the first
   * screen until that is complete, and fades out.
   */
  place: 'below' | 'above' | 'leaving' | 'gone';
  /** Address of the retailer's picture. Null if there is none, undefined until the state is loaded. */
  background?: string | null;
}

const beginning: SplashState = { logo: 'moving', place: 'below' };

let state = beginning;
const listeners = createListeners();

/** Shared by the splash and the app, which is loaded later. */
export const splash = {
  change(changes: Partial<SplashState>): void {
    state = { ...state, ...changes };
    listeners.tell();
  },
  restart: () => splash.change(beginning),
};

export const useSplash = () => useSyncExternalStore(listeners.add, () => state);
