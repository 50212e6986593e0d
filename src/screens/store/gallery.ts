import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { storeDetailSection } from './detail/storeDetailSection';

export const storeGallery: GallerySection[] = [storeDetailSection];
