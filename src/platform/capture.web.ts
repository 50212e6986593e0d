/*
 * Draws the view, which is a DOM element on the web, as a JPEG in the screen's pixel density, and
 * returns an object URL.
 */
import { domToBlob } from 'modern-screenshot';

import type { Capture } from './capture.types';

export const capture: Capture = async (view, quality) => {
  const element = view as unknown as HTMLElement;
  const picture = await domToBlob(element, { type: 'image/jpeg', quality, scale: devicePixelRatio });
  return URL.createObjectURL(picture);
};
