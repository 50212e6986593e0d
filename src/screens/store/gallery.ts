import type { GallerySection } from '#/uikit/gallery/gallerySection';

export const storeGallery: GallerySection[] = [];
