import type { ReactNode } from 'react';
import type { StyleProp, TextProps, ViewStyle } from 'react-native';

export interface DialogProps {
  /** What screen readers say when it opens. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** For the text that shows the dialog's `label`. Phones would read it a second time. */
export type RepeatsLabel = Pick<TextProps, 'aria-hidden'>;
