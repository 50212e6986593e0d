import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

interface CouponPictureProps {
  url?: string;
  /** Of the icon that stands in for a picture. */
  iconSize?: number;
  icon?: string;
  style?: StyleProp<ViewStyle>;
}

/** Editions may draw their own coupon. */
export function couponIcon(): string | undefined {
  const { ic_coupon_origin: own, ic_coupon: usual } = R.IconName;
  return Icon.hasIcon(own) ? own : usual;
}

export function CouponPicture({ url, iconSize = 32, icon = couponIcon(), style }: CouponPictureProps) {
  if (url) return <Picture source={{ uri: url }} resizeMode="cover" style={style as StyleProp<ImageStyle>} />;
  return (
    <View style={[styles.holder, { backgroundColor: R.Colors.couponBgHolder }, style]}>
      <Icon name={icon} size={iconSize} color={R.Colors.couponLogoHolder} />
    </View>
  );
}

const styles = StyleSheet.create({ holder: { alignItems: 'center', justifyContent: 'center' } });
