import type { GallerySection } from '#/uikit/gallery/gallerySection';

export const activityGallery: GallerySection[] = [];
