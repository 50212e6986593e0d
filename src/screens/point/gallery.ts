import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { pointCardsSection } from './pointCards/pointCardsSection';

export const pointGallery: GallerySection[] = [pointCardsSection];
