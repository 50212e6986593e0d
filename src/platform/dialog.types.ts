import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface DialogProps {
  /** What screen readers say when it opens. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}
