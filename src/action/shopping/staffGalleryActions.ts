/*
 * Loads the photo folders and photos of a staff account, stores them and also returns them to the
 * caller. The inner actions resolve with the store action they have built, and the exported thunks
 * unwrap its data. A refused folder request rejects.
 */
import { api } from '#/core/api/api';
import type { Gallery, GalleryFolder } from '#/core/api/types/media';
import { UpdateStaffFoldersAction, UpdateStaffGalleriesAction } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { memberAction } from '#/store/thunk';

const loadFolders = memberAction('fetchStaffPhotoFolders', async (_store, staffId: string) =>
  UpdateStaffFoldersAction.of({ staffId, folders: await api.getAccountFolders(staffId) }),
);

/**
 * The folder id goes into the action as well as the request, so that the stored photos stay tied
 * to their folder.
 */
const loadGalleries = memberAction('fetchStaffPhotoGallery', async (_store, staffId: string, folderId?: string) =>
  UpdateStaffGalleriesAction.of({
    staffId,
    galleries: await api.getAccountGallery(staffId, folderId),
    folderId,
  }),
);

export const fetchStaffPhotoFolders =
  (accountId: string): Thunk<Promise<GalleryFolder[]>> =>
  async (dispatch) =>
    (await dispatch(loadFolders(accountId))).data.folders;

export const fetchStaffPhotoGallery =
  (accountId: string, folderId?: string): Thunk<Promise<Gallery[]>> =>
  async (dispatch) =>
    (await dispatch(loadGalleries(accountId, folderId))).data.galleries;
