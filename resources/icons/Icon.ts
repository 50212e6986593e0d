import { makeIconSet } from '#/core/iconSet';

import codePoints from './codePoints.json';

/** Draws the glyphs of this edition's icon font, which scripts/icons makes. */
export const Icon = makeIconSet(codePoints, require('./icons.ttf'));
