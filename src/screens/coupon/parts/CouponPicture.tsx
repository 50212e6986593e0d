/*
 * Shows a coupon's picture, or a coloured holder with an icon when there is no address to show.
 * usePictureAddress gives the address and the error handler that goes to the picture. Both forms
 * take the caller's style, so size and position are set in one place.
 */
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import { usePictureAddress } from '#/platform/pictureAddress';
import { R } from '#/resource/registry';
import { MissingPicture } from '#/uikit/pictures/MissingPicture';
import { Icon } from '#/uikit/text/Icon';

interface CouponPictureProps {
  url?: string;
  /** Of the icon that replaces a missing picture. */
  iconSize?: number;
  icon?: string;
  style?: StyleProp<ViewStyle>;
}

/** The edition's own coupon icon, if its icon font has one. */
export function couponIcon(): string | undefined {
  // The second name is returned without a check of the font.
  const { ic_coupon_origin: own, ic_coupon: usual } = R.IconName;
  return Icon.hasIcon(own) ? own : usual;
}

/**
 * An icon passed as undefined also gets the default, which RedeemTicket relies on.
 */
export function CouponPicture({ url, iconSize = 32, icon = couponIcon(), style }: CouponPictureProps) {
  const [address, onError] = usePictureAddress(url);
  if (address) return <Picture source={address} onError={onError} style={style as StyleProp<ImageStyle>} />;
  return (
    <View style={[styles.holder, { backgroundColor: R.Colors.couponBgHolder }, style]}>
      <MissingPicture {...{ icon, iconSize }} color={R.Colors.couponLogoHolder} />
    </View>
  );
}

const styles = StyleSheet.create({ holder: { alignItems: 'center', justifyContent: 'center' } });
