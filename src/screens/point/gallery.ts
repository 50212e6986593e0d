/*
 * Collects the gallery sections for points, with the ranking before the cards.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { rankingSection } from './card/rankingSection';
import { pointCardsSection } from './pointCards/pointCardsSection';

export const pointGallery: GallerySection[] = [rankingSection, pointCardsSection];
