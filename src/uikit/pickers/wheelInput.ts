import type { WheelInput, WheelSnap } from './wheelInput.types';

/** Phones snap to the rows by themselves. */
export const wheelSnap: WheelSnap = {};

/** On phones, only fingers turn a wheel. */
export const useWheelInput: WheelInput = () => undefined;
