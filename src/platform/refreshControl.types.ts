import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Goes into the `refreshControl` of any scroll view or list. */
export interface RefreshControlProps {
  refreshing: boolean;
  /** The member has pulled far enough; the caller sets `refreshing` until the new data is there. */
  onRefresh: () => void;
  /** So much of the top lies behind something that does not scroll, such as a header that stays. */
  covered?: number;
  /** Of the indicator. */
  tintColor?: string;
  /** Both come from the scroll view. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
