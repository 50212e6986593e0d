import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import type { CouponPhase } from '../couponState';
import { CouponPicture } from '../parts/CouponPicture';

function Stamp({ phase, time }: { phase: Exclude<CouponPhase, 'usable'>; time: string }) {
  const { ic_coupon_expired, ic_ribbon_used, ic_ribbon_not_available } = R.IconName;
  const icons = { expired: ic_coupon_expired, used: ic_ribbon_used, unavailable: ic_ribbon_not_available };
  const color = phase === 'unavailable' ? 'white' : R.Colors.couponExpired;
  return (
    <View style={[StyleSheet.absoluteFill, styles.dimmed]}>
      <View style={styles.stamp}>
        <Icon name={icons[phase]} size={112} color={color} />
        {phase === 'used' && (
          <AppText maxFontSizeMultiplier={1.2} style={[styles.time, { color, fontFamily: R.Fonts.bold }]} text={time} />
        )}
      </View>
    </View>
  );
}

interface DetailHeaderProps {
  url?: string;
  phase: CouponPhase;
  /** When the coupon was used. Shown on used coupons only. */
  time: string;
}

/** The picture. If the coupon cannot be used, a stamp over it says why. */
export function DetailHeader({ url, phase, time }: DetailHeaderProps) {
  return (
    <View style={[styles.box, { backgroundColor: R.Colors.couponBgHolder }]}>
      <CouponPicture url={url} iconSize={64} style={styles.picture} />
      {phase !== 'usable' && <Stamp phase={phase} time={time} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 193, overflow: 'hidden' },
  picture: { flex: 1 },
  dimmed: { alignItems: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)', justifyContent: 'center' },
  stamp: { alignItems: 'center', transform: [{ rotate: '-10deg' }] },
  time: { fontSize: 20, marginTop: -4 },
});
