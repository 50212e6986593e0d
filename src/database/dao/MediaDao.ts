/*
 * Selects and deletes rows of the Media table by their display type.
 */
import type { MediaDisplayType } from '#/core/api/types/media';

import { LocalDatabase } from '../LocalDatabase';

const FRAME: MediaDisplayType = 'CAMERA_FRAME';
const BACKGROUND: MediaDisplayType = 'NATIVE_APP_BACKGROUND';

export const MediaDao = {
  getCameraFrames: () => LocalDatabase.rows('Media', (row) => row.displayType === FRAME),

  getRetailerBackground: (retailerId: string) =>
    LocalDatabase.rows('Media', (row) => row.displayType === BACKGROUND && row.retailerId === retailerId),

  // Takes no retailer id, so the backgrounds of all retailers go at once, while camera frames
  // stay.
  deleteRetailerBackground: (): void => LocalDatabase.remove('Media', (row) => row.displayType === BACKGROUND),
};
