/*
 * Draws a staff member's picture from one of two sources, chosen by a constant: the cover that the
 * photo gallery put in the store, or the avatar field of the profile.
 */
import type { FoundAccount } from '#/core/api/types/account';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import type { PictureProps } from '#/platform/picture.types';
import { R } from '#/resource/registry';

import { staffField } from '../staffMembers';

/** The cover of a staff member's first photo folder, once the folders have been fetched. */
export const useStaffPhoto = (staffId: string): string | undefined =>
  useAppSelector(({ photoGallery }) => photoGallery.staffThumbnail[staffId]);

interface StaffAvatarProps extends Omit<PictureProps, 'source' | 'placeholder'> {
  staff: FoundAccount;
}

export function StaffAvatar({ staff, ...picture }: StaffAvatarProps) {
  // Read even when the constant picks the profile field, since a hook may not be called
  // conditionally.
  const cover = useStaffPhoto(staff.id);
  const own = staffField(staff, R.Enums.USER_INTERGRATION_KEY.StaffAvatar);
  // An empty resultValue falls through to value, and an empty result here falls through to the
  // default image.
  const source = R.Constants.tip.usePhotoGalleryForAvatar ? cover : own?.resultValue || own?.value;
  const nobody = R.Images.ic_avatar_default;
  return <Picture {...picture} source={source || nobody} placeholder={nobody} />;
}
