/*
 * Gathers the gallery sections of the staff screens, tips before frames.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { framesSection } from './frames/framesSection';
import { tipsSection } from './tips/tipsSection';

export const staffGallery: GallerySection[] = [tipsSection, framesSection];
