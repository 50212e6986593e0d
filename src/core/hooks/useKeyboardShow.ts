import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** True as soon as the keyboard begins to rise; always false where phones do not tell that moment. */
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
