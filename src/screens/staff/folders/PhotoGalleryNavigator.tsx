/*
 * Joins the folder list, the photos of a folder and the full-screen viewer into one stack.
 */
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';

import { imageViewerPage } from '../gallery/GalleryNavigator';
import { GalleryFolderDetailPage } from './GalleryFolderDetailPage';
import { GalleryFolderListPage } from './GalleryFolderListPage';

/**
 * The keys are the route names that the pages pass to navigate, so both must change together.
 */
const screens: Screens = {
  GalleryFolderList: { screen: GalleryFolderListPage },
  GalleryFolderDetail: { screen: GalleryFolderDetailPage },
  GalleryImageViewer: imageViewerPage,
};

/** The member's own photo folders. */
export const PhotoGalleryNavigator = () => <ScreenStack screens={screens} />;
