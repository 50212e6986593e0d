/*
 * Draws a photo with a thin border and, unless it is disabled, wraps it in a press area. The label
 * goes to one of the two, never both.
 */
import { type ImageStyle, type StyleProp } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import type { PictureSource } from '#/platform/picture.types';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';

export interface AvatarProps {
  /** Makes the photo a picture that cannot be pressed. */
  disabled?: boolean;
  onPress?: () => void;
  width?: number;
  height?: number;
  /** By default the member's own photo. */
  source?: PictureSource;
  style?: StyleProp<ImageStyle>;
}

/** The member's photo. */
export function Avatar({ disabled = false, onPress, width = 40, height = 40, source, style }: AvatarProps) {
  // Read even if `source` replaces it, since hooks cannot be conditional. An empty address counts
  // as no photo and leads to the default picture.
  const own = useAppSelector((state) => state.user.avatarURI);
  const label = R.I18n.t('avatar_photo');
  const picture = (
    <Picture
      source={source ?? (own || R.Images.ic_avatar_default)}
      placeholder={R.Images.ic_avatar_default}
      label={disabled ? label : undefined}
      style={[{ borderColor: R.Colors.customerImageBorder, borderWidth: 1, height, width }, style]}
    />
  );
  if (disabled) return picture;
  // Small photos get a larger touch area: at 40 by 40 the slop is (44 - 40) / 2 = 2 on each side,
  // and from 44 upwards it is 0.
  return (
    <PressArea label={label} hitSlop={Math.max(0, (44 - Math.min(width, height)) / 2)} onPress={onPress}>
      {picture}
    </PressArea>
  );
}
