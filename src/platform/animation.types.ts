import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Includes both `start` and `end`. */
export interface AnimationFrames {
  start: number;
  end: number;
}
export interface AnimationHandle {
  /** Plays the whole animation, or only these frames. */
  play(frames?: AnimationFrames): void;
  /** Goes back to the first frame and stops there. */
  reset(): void;
}
export interface AnimationViewProps {
  ref?: Ref<AnimationHandle>;
  /** A vector animation: the parsed JSON of its file. */
  source: object;
  autoPlay?: boolean;
  loop?: boolean;
  /** Plays the whole animation in this many milliseconds, whatever its own duration is. */
  duration?: number;
  resizeMode?: 'contain' | 'cover';
  /** Android: draws without the graphics processor, which shows some animations wrongly. */
  softwareRendering?: boolean;
  /** `cancelled` is true if the animation was stopped before its last frame or cannot be played at all. */
  onEnd?: (cancelled: boolean) => void;
  style?: StyleProp<ViewStyle>;
}
