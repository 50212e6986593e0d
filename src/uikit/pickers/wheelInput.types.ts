import type { RefObject } from 'react';
import type { View, ViewStyle } from 'react-native';

export interface WheelControl {
  /** Height of a row. */
  step: number;
  items: readonly string[];
  selected: number;
  /** Turns to this row and reports it. An index out of range leads to the first or the last row. */
  choose(index: number): void;
  /** True while a finger or the mouse holds the wheel. Nothing is chosen before it lets go. */
  hold(isHeld: boolean): void;
}

/** Lets keyboard and mouse turn a wheel, and tells the wheel when a finger holds it. */
export type WheelInput = (wheel: RefObject<View | null>, scroller: () => unknown, control: WheelControl) => void;

export interface WheelSnap {
  scroller?: ViewStyle;
  row?: ViewStyle;
}
