import type { WheelInput, WheelSnap } from './wheelInput.types';

/** Phones stop their scrolling at the rows themselves. */
export const wheelSnap: WheelSnap = {};

/** A finger is all that phones turn a wheel with. */
export const useWheelInput: WheelInput = () => undefined;
