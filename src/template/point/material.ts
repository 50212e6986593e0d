import type { PointActions, PointComponents, PointValues } from '../pointBlocks';

/*
 * What the card hands to its layouts. It writes these tables before each draw, so a layout must read them while it
 * draws and keep nothing of them.
 */

export const Components: Partial<PointComponents> = {};

/** The card sets all other values at the first draw. */
export const Values = { valNotDrawRegisterButton: false } as PointValues;

/** For the layouts of editions. The core's own open pages by themselves. */
export const Actions: Partial<PointActions> = {};
