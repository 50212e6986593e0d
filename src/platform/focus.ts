import { AccessibilityInfo, TextInput, type View } from 'react-native';

import type { IsTyping, MoveFocus, NotePressed } from './focus.types';

let pressed: View | undefined;

export const notePressed: NotePressed = (control) => {
  pressed = control;
};

function send(view: View): void {
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  // On Android, the first event is for the keyboard's focus, and this one is what a searching finger sends.
  AccessibilityInfo.sendAccessibilityEvent(view, 'viewHoverEnter');
}

export const moveFocus: MoveFocus = (view) => {
  const before = pressed;
  send(view);
  return () => {
    // When the control is gone, phones choose the next focus by themselves.
    if (!before?.isConnected) return;
    pressed = before;
    send(before);
  };
};

export const isTyping: IsTyping = () => Boolean(TextInput.State.currentlyFocusedInput());
