/*
 * Collects the gallery sections of the home screen in one list.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { blockSections } from './blocks/blocksSection';

export const homeGallery: GallerySection[] = [...blockSections];
