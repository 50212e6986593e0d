/*
 * Gathers the store screens' gallery sections into one list, buttons before the detail page.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { storeButtonsSection } from './buttons/storeButtonsSection';
import { storeDetailSection } from './detail/storeDetailSection';

export const storeGallery: GallerySection[] = [storeButtonsSection, storeDetailSection];
