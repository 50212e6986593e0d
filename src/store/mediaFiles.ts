import type { MediaDisplayType, MediaEntry } from '#/core/api/types/media';
import { getLogger } from '#/core/log/AppLogger';
import { LocalDatabase } from '#/database/LocalDatabase';
import type { MediaRecord, MediaRow } from '#/database/records/media';
import { files } from '#/platform/files';

import type { ActionData } from './actionData';
import { toMediaRecord } from './slices/gallery';

const FRAME: MediaDisplayType = 'CAMERA_FRAME';
const BACKGROUND: MediaDisplayType = 'NATIVE_APP_BACKGROUND';

function removeFile(fileName: string): void {
  files.documents.remove(fileName).catch((error: unknown) => getLogger().warn(fileName, error));
}

/**
 * The row means that the file exists, so it is saved after the download. A failed download is retried with the next
 * list.
 */
async function download(medium: MediaRecord): Promise<void> {
  try {
    await files.documents.download(medium.url, medium.fileName);
    const old = LocalDatabase.find('Media', medium.id)?.fileName;
    LocalDatabase.save('Media', medium);
    if (old && old !== medium.fileName) removeFile(old);
  } catch (error) {
    getLogger().warn('A picture could not be downloaded', medium.fileName, error);
  }
}

/** Each list covers one display type: only a list of frames can tell that a frame is gone. */
function removeLostFrames({ medias = [], retailerId = '', displayType }: ActionData['SAVE_RETAILER_MEDIA']): void {
  const typeOf = (entry: MediaEntry) => toMediaRecord(entry).displayType;
  if (displayType !== FRAME && !medias.some((entry) => typeOf(entry) === FRAME)) return;
  const listed = new Set(medias.map(({ mediaId }) => mediaId));
  const isLost = (row: Readonly<MediaRow>) =>
    row.displayType === FRAME && row.retailerId === retailerId && !listed.has(row.id);
  for (const row of LocalDatabase.rows('Media', isLost)) removeFile(row.fileName);
  LocalDatabase.remove('Media', isLost);
}

/** Downloads continue after the dispatch. Backgrounds are not downloaded: the app draws them from their URLs. */
export function updateMediaFiles(data: ActionData['SAVE_RETAILER_MEDIA']): void {
  removeLostFrames(data);
  for (const entry of data.medias ?? []) {
    const medium = toMediaRecord(entry, data.retailerId);
    const isThere = LocalDatabase.find('Media', medium.id)?.url === medium.url;
    if (medium.displayType !== BACKGROUND && !isThere) void download(medium);
  }
}
