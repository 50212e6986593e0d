/*
 * Keeps the known pictures, one record per media id. Saving first removes what the new answer
 * supersedes, then adds its entries, and finally drops surplus backgrounds. Signing out keeps only
 * backgrounds and the platform's pictures; changing the app empties the list.
 */
import type { MediaDisplayType, MediaEntry } from '#/core/api/types/media';
import type { MediaRecord } from '#/database/records/media';

import { createSlice } from './slice';

export interface GalleryState {
  /** The pictures that the app knows, downloaded or not. */
  listMedia: MediaRecord[];
}

const defaults: GalleryState = { listMedia: [] };

const BACKGROUND: MediaDisplayType = 'NATIVE_APP_BACKGROUND';
const OF_PLATFORM: readonly unknown[] = ['POINT_VIEW_CONDITION_IMAGE', 'KIDSCLUB_BENEFIT'] satisfies MediaDisplayType[];

/** The media id makes the name unique: many files have the same name. */
function fileNameOf({ mediaId, mediaURL }: MediaEntry): string {
  // Query and fragment are cut first, as they may contain slashes: medium 7 at `img/a.png?v=2/3`
  // becomes `media/7-a.png`.
  const name =
    mediaURL
      .replace(/[?#].*$/s, '')
      .split('/')
      .pop() ?? '';
  return `media/${encodeURIComponent(mediaId)}-${name}`;
}

export const toMediaRecord = (entry: MediaEntry, retailerId?: string): MediaRecord => ({
  id: entry.mediaId,
  url: entry.mediaURL,
  name: entry.mediaName,
  displayType: entry.displayType ?? entry.mediaType,
  fileName: fileNameOf(entry),
  retailerId,
});

export const gallery = createSlice(() => defaults, {
  SAVE_RETAILER_MEDIA(state, data) {
    if (Object.keys(data).length === 0) return state;
    const { medias, retailerId, displayType } = data;
    const isOwn = (medium: MediaRecord) => medium.retailerId === retailerId;
    // A map keeps the order: it replaces a known medium in place and appends a new one.
    const byId = new Map(state.listMedia.map((medium) => [medium.id, medium]));
    for (const [id, medium] of byId) {
      const isReplaced = !retailerId && OF_PLATFORM.includes(medium.displayType);
      // Only an empty answer removes a retailer's media, limited to `displayType` if given. Other
      // answers just add or replace.
      const isGone = !medias?.length && isOwn(medium) && (!displayType || medium.displayType === displayType);
      if (isReplaced || isGone) byId.delete(id);
    }
    for (const entry of medias ?? []) byId.set(entry.mediaId, toMediaRecord(entry, retailerId));
    const list = [...byId.values()];
    // The last background wins. One with a known id keeps its old place, so a later one still
    // beats it.
    const backgrounds = list.filter((medium) => isOwn(medium) && medium.displayType === BACKGROUND);
    return {
      listMedia: list.filter((medium) => !backgrounds.includes(medium) || medium === backgrounds.at(-1)),
    };
  },
  LOGGED_OUT: ({ listMedia }) => ({
    listMedia: listMedia.filter(({ displayType }) => displayType === BACKGROUND || OF_PLATFORM.includes(displayType)),
  }),
  CHANGE_APP: () => defaults,
});
