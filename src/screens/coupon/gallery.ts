/*
 * Collects the gallery sections for coupons into one list, tickets before the picker.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';

import { couponPickerSection } from './discount/pickerSection';
import { couponTicketsSection } from './list/ticketsSection';

export const couponGallery: GallerySection[] = [couponTicketsSection, couponPickerSection];
