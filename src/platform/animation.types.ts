import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Both ends included. */
export interface AnimationFrames {
  start: number;
  end: number;
}
export interface AnimationHandle {
  /** All of it, or only these frames. */
  play(frames?: AnimationFrames): void;
  /** Back to the first frame, at rest. */
  reset(): void;
}
export interface AnimationViewProps {
  ref?: Ref<AnimationHandle>;
  /** A vector animation: the parsed JSON of its file. */
  source: object;
  autoPlay?: boolean;
  loop?: boolean;
  /** Plays the whole animation in this time instead of its own. */
  duration?: number;
  resizeMode?: 'contain' | 'cover';
  /** Android: drawn without the graphics processor, which spoils some animations. */
  softwareRendering?: boolean;
  /** `cancelled` when it was stopped before its last frame, or cannot be played at all. */
  onEnd?: (cancelled: boolean) => void;
  style?: StyleProp<ViewStyle>;
}
