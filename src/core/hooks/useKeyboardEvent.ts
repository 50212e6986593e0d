import { useEffect, useState } from 'react';
import { Keyboard, type KeyboardEvent } from 'react-native';

import { os } from '#/platform/os';

export interface KeyboardState {
  visible: boolean;
  /** The event of the last change, with the keyboard's final height. */
  event: KeyboardEvent | undefined;
}

export function useKeyboardEvent(): KeyboardState {
  const [state, setState] = useState<KeyboardState>({ visible: false, event: undefined });
  useEffect(() => {
    // Only iOS sends an event before the keyboard moves.
    const [show, hide] =
      os.branch === 'ios'
        ? (['keyboardWillShow', 'keyboardWillHide'] as const)
        : (['keyboardDidShow', 'keyboardDidHide'] as const);
    const subscriptions = [
      Keyboard.addListener(show, (event) => setState({ visible: true, event })),
      Keyboard.addListener(hide, (event) => setState({ visible: false, event })),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);
  return state;
}
