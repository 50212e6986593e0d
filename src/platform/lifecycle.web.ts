import type { Lifecycle } from './lifecycle.types';
import { onPhoneEvent, phoneState, setPhase } from './phoneControls.web';

export const lifecycle: Lifecycle = {
  phase: () => phoneState.phase,
  subscribe: (listener) => onPhoneEvent('phase', listener),
  onBackButton(listener) {
    // A new function for each call, so that a listener that is added twice can be removed once.
    const entry = () => listener();
    phoneState.backListeners.push(entry);
    return () => {
      phoneState.backListeners = phoneState.backListeners.filter((other) => other !== entry);
    };
  },
  exit: () => setPhase('background'),
  hideLaunchScreen: async () => undefined,
};
