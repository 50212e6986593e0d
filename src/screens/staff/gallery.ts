import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { tipsSection } from './tips/tipsSection';

export const staffGallery: GallerySection[] = [tipsSection];
