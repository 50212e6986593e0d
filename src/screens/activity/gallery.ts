/*
 * Gathers the activity sections for the gallery, here just the rewards.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { rewardsSection } from './rewards/rewardsSection';

export const activityGallery: GallerySection[] = [rewardsSection];
