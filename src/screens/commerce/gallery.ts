import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { cardLayoutsSection } from './cards/cardLayoutsSection';

export const commerceGallery: GallerySection[] = [cardLayoutsSection];
