import { StyleSheet } from 'react-native';

import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { clockText, useSecondsToShow } from '../redeem/countdown';

interface CodeBannerProps {
  /** The record of a use. */
  item: CouponInfo;
  /** The card with the code is open. It shows the remaining time itself. */
  isCodeShown: boolean;
  onPress: () => void;
}

/** Opens the code of a used coupon again, for as long as it may be shown. */
export function CodeBanner({ item, isCodeShown, onPress }: CodeBannerProps) {
  const seconds = useSecondsToShow(item.redeemDate);
  if (!seconds) return null;
  const color = R.Colors.couponHumanCodeCountdownTitle;
  return (
    <PressArea
      onPress={onPress}
      style={[styles.banner, { backgroundColor: R.Colors.couponPopupHumanCodeTitleBackground }]}
    >
      <Icon name={R.IconName.ic_qr_code} size={24} color={color} />
      <AppText style={[styles.text, { color, fontFamily: R.Fonts.bold }]} text={R.I18n.t('coupon_qr_countdown')} />
      {!isCodeShown && (
        <AppText style={[styles.text, { color, fontFamily: R.Fonts.point }]} text={`(${clockText(seconds)})`} />
      )}
      <Icon name={R.IconName.ic_next} size={16} color={color} style={styles.end} />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  banner: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 44, paddingHorizontal: 16 },
  text: { fontSize: 12 },
  end: { marginLeft: 'auto' },
});
