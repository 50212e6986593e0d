import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { PictureSource } from '#/platform/picture.types';
import { R } from '#/resource/registry';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';

/** The retailer's background if the edition uses it, or else the background of the member's rank. */
export function useHomeBackground(): PictureSource | undefined {
  const ofRank = useCurrentAccount((account) => account?.tierMediaInfo?.BG_HOME);
  const ofRetailer = useAppSelector(({ gallery }) => {
    if (!R.Layout.placesToUseRemoteBackground.includes('home')) return undefined;
    const { NATIVE_APP_BACKGROUND } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
    return gallery.listMedia.find(({ displayType }) => displayType === NATIVE_APP_BACKGROUND)?.url;
  });
  return (ofRetailer ?? ofRank) || undefined;
}
