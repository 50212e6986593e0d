import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoViewProps {
  /** An address or a file that the app carries. */
  source: string | number;
  paused?: boolean;
  loop?: boolean;
  muted?: boolean;
  resizeMode?: 'contain' | 'cover';
  /** Second whose picture stays after the end; without it the last one does. */
  restAt?: number;
  onEnd?: () => void;
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}
