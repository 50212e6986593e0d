/*
 * Draws the top of a coupon's page: its picture and, unless the coupon is usable, a dimmed layer
 * with a stamp. The phase alone decides whether the layer appears and which stamp it holds.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import type { CouponPhase } from '../couponState';
import { CouponPicture } from '../parts/CouponPicture';
import { CouponStamp } from '../parts/CouponStamp';

/**
 * The type leaves out 'usable', so the caller has to check the phase before drawing a stamp. The
 * time is shown for 'used' only, because in other phases the same text is not the time of a use.
 */
function Stamp({ phase, time }: { phase: Exclude<CouponPhase, 'usable'>; time: string }) {
  const look = { color: R.Colors.couponExpired, fontFamily: R.Fonts.bold };
  return (
    <View style={[StyleSheet.absoluteFill, styles.dimmed]}>
      <View style={styles.stamp}>
        <CouponStamp phase={phase} size={112} />
        {phase === 'used' && <AppText maxFontSizeMultiplier={1.2} style={[styles.time, look]} text={time} />}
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

/**
 * The rotation is on the group, so stamp and time tilt together. The box clips whatever reaches
 * beyond its height of 193.
 */
const styles = StyleSheet.create({
  box: { height: 193, overflow: 'hidden' },
  picture: { flex: 1 },
  dimmed: { alignItems: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)', justifyContent: 'center' },
  stamp: { alignItems: 'center', transform: [{ rotate: '-10deg' }] },
  time: { fontSize: 20, marginTop: -4 },
});
