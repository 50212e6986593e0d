import type { GallerySection } from '#/uikit/gallery/gallerySection';

export const commerceGallery: GallerySection[] = [];
