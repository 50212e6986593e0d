/*
 * Gathers the staff screens under their route names in one object, whose type `PageCode` comes
 * from the lazy loading of pages.
 */
import type { PageCode } from '#/app/gate/lazyPage';

import { PhotoGalleryNavigator } from './folders/PhotoGalleryNavigator';
import { TorvessaScreen } from './frames/TorvessaScreen';
import { GalleryNavigator } from './gallery/GalleryNavigator';
import { TipFlow } from './tips/TipFlow';
import { TipScreen } from './tips/TipScreen';

export const staffPages: PageCode = {
  PhotoGalleryFlow: PhotoGalleryNavigator,
  StaffGalleryFlow: GalleryNavigator,
  TipFlow,
  TipScreen,
  Torvessa: TorvessaScreen,
};
