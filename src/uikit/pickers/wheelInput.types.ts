import type { RefObject } from 'react';
import type { View, ViewStyle } from 'react-native';

export interface WheelControl {
  /** Height of a row. */
  step: number;
  items: readonly string[];
  selected: number;
  /** Turns to the row, or to the last one when there is none, and reports it. */
  choose(index: number): void;
  /** A hand is on the wheel, so nothing is chosen yet; or it has let go. */
  hold(isHeld: boolean): void;
}

/** What else than a finger turns a wheel. Both views are asked for when they are needed. */
export type WheelInput = (wheel: RefObject<View | null>, scroller: () => unknown, control: WheelControl) => void;

export interface WheelSnap {
  scroller?: ViewStyle;
  row?: ViewStyle;
}
