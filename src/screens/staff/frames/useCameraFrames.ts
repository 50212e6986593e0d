/*
 * Supplies the camera frames in two separate flows that meet in the database. A query fetches the
 * retailer's list and dispatches the resulting action, while a subscription reads the stored rows
 * and keeps those whose picture file exists. Frames stored earlier can therefore show before the
 * query ends, or if it fails.
 */
import { useEffect, useState } from 'react';

import { getRetailerMediaAction } from '#/action/stores/storeList';
import type { MediaDisplayType } from '#/core/api/types/media';
import { Failure } from '#/core/failure';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { MediaDao } from '#/database/dao/MediaDao';
import { files } from '#/platform/files';
import { useAppQuery } from '#/store/queries';
import { firstRetailerId } from '#/store/selectors/membership';
import { logFailure } from '#/store/thunk';

export interface CameraFrame {
  id: string;
  name: string;
  /** Address of the downloaded picture. */
  uri: string;
}

const FRAME: MediaDisplayType = 'CAMERA_FRAME';

/** The frames whose pictures have been downloaded. Follows the database. */
function useStoredFrames(): CameraFrame[] {
  const [frames, setFrames] = useState<CameraFrame[]>([]);
  useEffect(() => {
    const rows = MediaDao.getCameraFrames();
    // The last result that was read. The same object again means no change, and the file checks
    // are skipped.
    let seen: unknown;
    let isWanted = true;
    const read = async () => {
      const found = rows.read();
      if (found === seen) return;
      seen = found;
      // Rows change in place, so keep copies.
      const copies = found.map(({ id, name, fileName }) => ({ id, name, fileName }));
      // Looking up the files takes time, in which the rows may change or the component may go
      // away.
      const held = await Promise.all(copies.map(({ fileName }) => files.documents.exists(fileName)));
      // Drops the outcome after an unmount or once a newer read has begun, so a slow old read
      // cannot overwrite newer frames.
      if (!isWanted || found !== seen) return;
      setFrames(
        copies.flatMap(({ id, name, fileName }, index) =>
          held[index] ? [{ id, name, uri: files.documents.uri(fileName) }] : [],
        ),
      );
    };
    const follow = () => void read().catch((error: unknown) => logFailure('cameraFrames', error));
    // Reads once by hand, so the frames appear without waiting for a first change.
    follow();
    const stop = rows.subscribe(follow);
    return () => {
      isWanted = false;
      stop();
    };
  }, []);
  return frames;
}

/** The retailer's frames. Each opening fetches the list, and downloads only the new pictures. */
export function useCameraFrames() {
  const dispatch = useAppDispatch();
  const retailerId = useAppSelector(firstRetailerId);
  const query = useAppQuery({
    queryKey: ['cameraFrames', retailerId],
    // A missing action becomes a thrown Failure, so the query counts as failed. The empty id only
    // satisfies the type, as the query is disabled without a retailer.
    queryFn: async () => {
      const action = await getRetailerMediaAction(FRAME, retailerId ?? '');
      if (!action) throw new Failure('refused', 'UNSPECIFIED_ERROR');
      return dispatch(action);
    },
    enabled: retailerId !== undefined,
  });
  return { frames: useStoredFrames(), query };
}
