import { AccessibilityInfo, TextInput, type View } from 'react-native';

import type { IsFocusLost, IsTyping, MoveFocus, NotePressed } from './focus.types';

/** Where the screen reader was last known to stand. */
let focused: View | undefined;

export const notePressed: NotePressed = (control) => {
  focused = control;
};

function send(view: View): void {
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
  // On Android, the first event is for the keyboard's focus, and this one is what a searching finger sends.
  AccessibilityInfo.sendAccessibilityEvent(view, 'viewHoverEnter');
}

export const moveFocus: MoveFocus = (view) => {
  const before = focused;
  focused = view;
  send(view);
  return () => {
    // When the control is gone, phones choose the next focus by themselves.
    if (!before?.isConnected) return;
    focused = before;
    send(before);
  };
};

export const isFocusLost: IsFocusLost = () => focused?.isConnected === false;

export const isTyping: IsTyping = () => Boolean(TextInput.State.currentlyFocusedInput());
