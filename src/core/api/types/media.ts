import { listOf, needed, record, text, type Typed, word } from './readers';
import { answer, listAnswer } from './response';

export type MediaDisplayType =
  'CAMERA_FRAME' | 'NATIVE_APP_BACKGROUND' | 'POINT_VIEW_CONDITION_IMAGE' | 'KIDSCLUB_BENEFIT';

const picture = {
  mediaId: text,
  mediaURL: needed(text),
  mediaName: text,
  displayType: word<MediaDisplayType>(),
  /** A platform theme has this in place of `displayType`. */
  mediaType: text,
};

/** A picture of the platform, a retailer or a store. */
const mediaEntry = record({ ...picture, mediaId: needed(text) });
export type MediaEntry = Typed<typeof mediaEntry>;

export const mediaList = listAnswer(mediaEntry, 'media');
export const singleMedia = answer({ media: record(picture) });

/** A picture or value of a product, identified by its tag or its display name. */
export const taggedMedia = record({ tag: text, displayName: text, mediaURL: needed(text) });

const thumbnail = record({ thumbnailURL: text });

/** A folder of an account's photo gallery. */
export const galleryFolder = record({ id: needed(text), title: text, description: text, thumbnail });
export type GalleryFolder = Typed<typeof galleryFolder>;

const galleryImage = record({
  /** Ends in a file extension; the photo cannot be saved or shared without one. */
  mediaURL: needed(text),
});

export const gallery = record({ id: needed(text), media: listOf(galleryImage), thumbnail });
export type Gallery = Typed<typeof gallery>;
