import type { Brightness } from './brightness.types';

/** A page cannot change the brightness of its screen. */
export const brightness: Brightness = { maximise: () => () => undefined };
