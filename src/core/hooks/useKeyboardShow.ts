import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** True as soon as the keyboard starts to open. Always false on Android, which does not report that moment. */
export function useKeyboardShow(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardWillShow', () => setShown(true)),
      Keyboard.addListener('keyboardWillHide', () => setShown(false)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);
  return isShown;
}
