import type { PointActions, PointComponents, PointValues } from '../pointBlocks';

/*
 * What the card hands to its layouts. It writes these tables anew before each draw, so a layout reads them while it
 * draws and keeps nothing of them.
 */

export const Components: Partial<PointComponents> = {};

/** All but this one value come with the first draw. */
export const Values = { valNotDrawRegisterButton: false } as PointValues;

export const Actions: Partial<PointActions> = {};
