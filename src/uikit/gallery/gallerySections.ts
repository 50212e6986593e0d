/*
 * Collects the gallery's sections into one ordered array. Each entry pairs a name with the
 * component that draws the section, so code that walks the list needs to know nothing about the
 * single controls.
 */
import type { GallerySection } from './gallerySection';
import { basicElementsSection } from './sections/basicElementsSection';
import { buttonsSection } from './sections/buttonsSection';
import { IconsSection } from './sections/iconsSection';
import { formFieldsSection } from './sections/formFieldsSection';
import { inboxSection } from './sections/inboxSection';
import { memberCodesSection } from './sections/memberCodesSection';
import { pickersSection } from './sections/pickersSection';
import { pointHistorySection } from './sections/pointHistorySection';
import { popoverSection } from './sections/popoverSection';
import { popupSection } from './sections/popupSection';
import { progressSection } from './sections/progressSection';
import { promptsSection } from './sections/promptsSection';
import { segmentSection } from './sections/segmentSection';
import { smallViewsSection } from './sections/smallViewsSection';
import { textInputsSection } from './sections/textInputsSection';
import { topBarSection } from './sections/topBarSection';

/**
 * A section can be picked by its name, so names must be unique. An import alone adds nothing; the
 * section must also stand in this array. The icons module exports a bare component instead of a
 * finished section, so its name is given here.
 */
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
  formFieldsSection,
  pickersSection,
  promptsSection,
  smallViewsSection,
  { name: 'Icons', Section: IconsSection },
];
