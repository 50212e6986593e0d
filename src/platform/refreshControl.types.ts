import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** For the property `refreshControl` of any scroll view or list. */
export interface RefreshControlProps {
  refreshing: boolean;
  /** The member has pulled far enough. The caller then sets `refreshing` until the new data has arrived. */
  onRefresh: () => void;
  /** How much of the list's top lies behind something that does not scroll, such as a fixed header. */
  covered?: number;
  /** The colour of the indicator. */
  tintColor?: string;
  /** The scroll view sets `style` and `children`. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
