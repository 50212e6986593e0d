/*
 * Shows a reward's picture, or the reward icon on a coloured ground if there is none.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { Icon } from '#/uikit/text/Icon';

interface RewardPictureProps {
  url?: string;
  /** Size of the icon that is shown without a picture. */
  iconSize: number;
  style: StyleProp<ViewStyle>;
}

export function RewardPicture({ url, iconSize, style }: RewardPictureProps) {
  const { couponBgHolder: backgroundColor, couponLogoHolder } = R.Colors;
  // An empty string counts as no picture too. Both branches take the caller's style, so the size
  // does not depend on the picture; on the holder it comes last and can override the ground.
  if (url) return <LogoHolder source={{ uri: url }} thumbnail={R.Images.ic_placeholder} style={style} />;
  return (
    <View style={[styles.holder, { backgroundColor }, style]}>
      <Icon name={R.IconName.ic_reward} size={iconSize} color={couponLogoHolder} />
    </View>
  );
}

const styles = StyleSheet.create({ holder: { alignItems: 'center', justifyContent: 'center' } });
