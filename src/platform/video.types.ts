import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoViewProps {
  /** An address or a file that the app carries. */
  source: string | number;
  paused?: boolean;
  loop?: boolean;
  muted?: boolean;
  resizeMode?: 'contain' | 'cover';
  onEnd?: () => void;
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}
