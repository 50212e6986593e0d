/*
 * Exports an empty list, so this module adds no gallery sections.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';

export const developerGallery: GallerySection[] = [];
