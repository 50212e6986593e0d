import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoViewProps {
  /** An address, or one of the app's own files. */
  source: string | number;
  paused?: boolean;
  loop?: boolean;
  muted?: boolean;
  resizeMode?: 'contain' | 'cover';
  /** The second whose picture stays after the end. By default the last picture stays. */
  restAt?: number;
  onEnd?: () => void;
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}
