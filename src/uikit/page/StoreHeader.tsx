import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { LogoHolder } from '#/uikit/layout/LogoHolder';
import { AppText } from '#/uikit/text/AppText';

interface StoreHeaderProps {
  /** The store's name. */
  title?: string;
  /** Address of the store's logo. */
  logo?: string | null;
  /** Makes it invisible, but keeps its place. */
  hidden?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A store's logo and name above its coupons. Touches go through to the views below. */
export function StoreHeader({ title, logo, hidden = false, style }: StoreHeaderProps) {
  const minHeight = R.Dimens.couponDetailStoreInfoHeaderHeight;
  return (
    <View aria-hidden={hidden} style={[styles.band, { minHeight, opacity: hidden ? 0 : 1 }, style]}>
      <LogoHolder source={logo ? { uri: logo } : undefined} thumbnail={R.Images.ic_placeholder} style={styles.logo} />
      <AppText
        numberOfLines={2}
        style={[styles.title, { fontFamily: R.Fonts.bold, color: R.Colors.storeNameText }]}
        text={title}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16, pointerEvents: 'none' },
  logo: { width: 64, height: 64 },
  title: { flex: 1, fontSize: 24 },
});
