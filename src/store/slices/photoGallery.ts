/*
 * Keeps what the app has fetched about the photo galleries of staff members: accounts by store,
 * then cover, folders and galleries by staff member. The folder list decides which galleries stay,
 * because a new one drops every gallery whose key is not a folder id in it. Both staff updates can
 * write the cover, and the later write wins.
 */
import type { FoundAccount } from '#/core/api/types/account';
import type { Gallery, GalleryFolder } from '#/core/api/types/media';

import { createSlice } from './slice';

export interface PhotoGalleryState {
  staffsMapping: { [storeId: string]: FoundAccount[] };
  /** URLs of cover pictures. `staffId` is the id of the staff member's account. */
  staffThumbnail: { [staffId: string]: string | undefined };
  foldersByStaff: { [staffId: string]: GalleryFolder[] };
  /** The inner key is the folder id, or the gallery's own id if the list was not fetched for a folder. */
  galleriesByStaff: { [staffId: string]: { [id: string]: Gallery | undefined } };
}

const defaults: PhotoGalleryState = {
  staffsMapping: {},
  staffThumbnail: {},
  foldersByStaff: {},
  galleriesByStaff: {},
};

const byId = (galleries: readonly Gallery[]) => Object.fromEntries(galleries.map((gallery) => [gallery.id, gallery]));

export const photoGallery = createSlice(() => defaults, {
  UPDATE_STAFFS: (state, { storeId, staffs }) => ({
    ...state,
    staffsMapping: { ...state.staffsMapping, [storeId]: staffs },
  }),
  UPDATE_STAFF_GALLERY(state, { staffId, galleries, folderId }) {
    const [first] = galleries;
    // With a folder id, only the first gallery is stored, beside those of the other folders.
    // Without one, the fetched galleries replace everything held for this staff member.
    const news = folderId ? { ...state.galleriesByStaff[staffId], [folderId]: first } : byId(galleries);
    return {
      ...state,
      galleriesByStaff: { ...state.galleriesByStaff, [staffId]: news },
      staffThumbnail: first?.media
        ? { ...state.staffThumbnail, [staffId]: first.thumbnail?.thumbnailURL }
        : state.staffThumbnail,
    };
  },
  UPDATE_STAFF_FOLDERS(state, { staffId, folders }) {
    // Undefined until a gallery has been fetched for this staff member; the result is then an
    // empty object. Galleries stored under their own id go as well, unless a folder has the same
    // id.
    const held = state.galleriesByStaff[staffId];
    return {
      ...state,
      foldersByStaff: { ...state.foldersByStaff, [staffId]: folders },
      galleriesByStaff: {
        ...state.galleriesByStaff,
        [staffId]: Object.fromEntries(folders.filter(({ id }) => held?.[id]).map(({ id }) => [id, held?.[id]])),
      },
      staffThumbnail: { ...state.staffThumbnail, [staffId]: folders[0]?.thumbnail?.thumbnailURL },
    };
  },
  LOGGED_OUT: () => defaults,
});
