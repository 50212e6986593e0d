import type { View } from 'react-native';

/** Brings screen readers and the keyboard to a view. The returned function brings them back to where they were. */
export type MoveFocus = (view: View) => () => void;
