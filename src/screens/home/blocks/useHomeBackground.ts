import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { PictureSource } from '#/platform/picture.types';
import { uploadedBackground } from '#/store/selectors/pictures';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';

/** The retailer's background if the edition uses it, or else the background of the member's rank. */
export function useHomeBackground(): PictureSource | undefined {
  const ofRank = useCurrentAccount((account) => account?.tierMediaInfo?.BG_HOME);
  const ofRetailer = useAppSelector((state) => uploadedBackground(state, 'home'));
  return (ofRetailer ?? ofRank) || undefined;
}
