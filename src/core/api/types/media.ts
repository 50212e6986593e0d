import type { ApiResponse } from './response';

export type MediaDisplayType =
  'CAMERA_FRAME' | 'NATIVE_APP_BACKGROUND' | 'POINT_VIEW_CONDITION_IMAGE' | 'KIDSCLUB_BENEFIT';

/** A picture of the platform, a retailer or a store. */
export interface MediaEntry {
  mediaId: string;
  mediaURL: string;
  mediaName?: string;
  displayType?: MediaDisplayType | (string & {});
  /** Stands in for `displayType` in a platform theme. */
  mediaType?: string;
}

export interface MediaListResponse extends ApiResponse {
  media?: MediaEntry[];
}

export interface MediaResponse extends ApiResponse {
  media?: Pick<MediaEntry, 'mediaURL'> & Partial<MediaEntry>;
}

/** A picture or value that belongs to a product, told by its tag or its display name. */
export interface TaggedMedia {
  tag?: string;
  displayName?: string;
  mediaURL: string;
}

/** A folder of an account's photo gallery. */
export interface GalleryFolder {
  id: string;
  title?: string;
  description?: string;
  thumbnail?: { thumbnailURL?: string };
}

export interface GalleryImage {
  /** Ends in a file extension; the photo cannot be saved or shared without one. */
  mediaURL: string;
}

export interface Gallery {
  id: string;
  media?: GalleryImage[];
  thumbnail?: { thumbnailURL?: string };
}
