import type { GallerySection } from './gallerySection';
import { basicElementsSection } from './sections/basicElementsSection';
import { buttonsSection } from './sections/buttonsSection';
import { IconsSection } from './sections/iconsSection';
import { inboxSection } from './sections/inboxSection';
import { memberCodesSection } from './sections/memberCodesSection';
import { pointHistorySection } from './sections/pointHistorySection';
import { popoverSection } from './sections/popoverSection';
import { popupSection } from './sections/popupSection';
import { progressSection } from './sections/progressSection';
import { segmentSection } from './sections/segmentSection';
import { textInputsSection } from './sections/textInputsSection';
import { topBarSection } from './sections/topBarSection';

export const gallerySections: GallerySection[] = [
  basicElementsSection,
  buttonsSection,
  textInputsSection,
  topBarSection,
  popupSection,
  popoverSection,
  memberCodesSection,
  progressSection,
  inboxSection,
  pointHistorySection,
  segmentSection,
  { name: 'Icons', Section: IconsSection },
];
