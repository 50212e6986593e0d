import type { GallerySection } from './gallerySection';
import { IconsSection } from './sections/iconsSection';

export const gallerySections: GallerySection[] = [{ name: 'Icons', Section: IconsSection }];
