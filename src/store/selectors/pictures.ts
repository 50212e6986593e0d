import type { MediaDisplayType } from '#/core/api/types/media';
import { R } from '#/resource/registry';

import type { GalleryState } from '../slices/gallery';

interface Gallery {
  gallery: GalleryState;
}

/** The address of the first picture of this kind, whichever retailer has uploaded it. */
export const uploadedPicture = ({ gallery }: Gallery, kind: MediaDisplayType): string | undefined =>
  gallery.listMedia.find(({ displayType }) => displayType === kind)?.url;

/** The uploaded background, where the edition uses it. */
export const uploadedBackground = (state: Gallery, place: 'point' | 'home'): string | undefined =>
  R.Layout.placesToUseRemoteBackground.includes(place) ? uploadedPicture(state, 'NATIVE_APP_BACKGROUND') : undefined;
