/*
 * Takes the online state from the phone controls if they set one, and from the browser otherwise.
 * A subscription listens to both, and reports only when the combined result changes.
 */
import type { Connectivity } from './connectivity.types';
import { onPhoneEvent, phoneState } from './phoneControls.web';

/**
 * With `??`, a `false` from the controls counts too, even if the browser is online.
 */
const isOnline = () => phoneState.online ?? navigator.onLine;

export const connectivity: Connectivity = {
  isOnline: async () => isOnline(),
  subscribe(listener) {
    // Undefined differs from both states, so the first report always reaches the listener.
    let last: boolean | undefined;
    const report = () => {
      if (isOnline() === last) return;
      last = isOnline();
      listener(last);
    };
    const stopControls = onPhoneEvent('online', report);
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    let stopped = false;
    // The first report comes after `subscribe` has returned, as on phones.
    queueMicrotask(() => {
      if (!stopped) report();
    });
    return () => {
      stopped = true;
      stopControls();
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
};
