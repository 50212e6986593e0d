import type { GestureResponderEvent } from 'react-native';

export interface Place {
  x: number;
  y: number;
}

/** Where a finger has pressed. Undefined for a mouse, a keyboard and a screen reader. */
export type TouchedPlace = (press: GestureResponderEvent) => Place | undefined;
