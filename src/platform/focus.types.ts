import type { View } from 'react-native';

/** Moves the focus of screen readers and of the keyboard to a view. The returned function moves it back. */
export type MoveFocus = (view: View) => () => void;
