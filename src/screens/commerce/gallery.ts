/*
 * Joins the gallery sections of the commerce screens into one list: card layouts and controls
 * first, then order status and ordering.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { cardControlsSection } from './cards/cardControlsSection';
import { cardLayoutsSection } from './cards/cardLayoutsSection';
import { orderingSection } from './orderingSection';
import { orderStatusSection } from './orderStatus/orderStatusSection';

export const commerceGallery: GallerySection[] = [
  cardLayoutsSection,
  cardControlsSection,
  orderStatusSection,
  orderingSection,
];
