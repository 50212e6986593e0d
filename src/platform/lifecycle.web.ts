import type { Lifecycle } from './lifecycle.types';
import { onPhoneEvent, phoneState, setPhase } from './phoneControls.web';

export const lifecycle: Lifecycle = {
  phase: () => phoneState.phase,
  subscribe: (listener) => onPhoneEvent('phase', listener),
  onBackButton(listener) {
    // An entry of its own, so that a function given twice is removed once.
    const entry = () => listener();
    phoneState.backListeners.push(entry);
    return () => {
      phoneState.backListeners = phoneState.backListeners.filter((other) => other !== entry);
    };
  },
  exit: () => setPhase('background'),
  hideLaunchScreen: async () => undefined,
};
