import type { View } from 'react-native';

/**
 * Moves the focus of screen readers and of the keyboard to a view. The returned function moves it back to where it was,
 * unless that is gone.
 */
export type MoveFocus = (view: View) => () => void;

/** Called with each control that is pressed, because phones do not tell where their screen reader stands. */
export type NotePressed = (control: View) => void;

/** Whether the focus was on something that is gone, such as the sign-in button after a sign-in. */
export type IsFocusLost = () => boolean;

/** Whether the member has begun to type. They must not lose the input to `moveFocus`. */
export type IsTyping = () => boolean;
