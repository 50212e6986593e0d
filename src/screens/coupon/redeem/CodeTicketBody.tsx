import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import type { CouponInfo } from '#/database/records/coupon';
import { brightness } from '#/platform/brightness';
import { Barcode } from '#/platform/codes';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

function CouponBarcode({ code }: { code: string }) {
  useEffect(() => brightness.maximise(), []);
  return (
    <>
      <Barcode value={code} width={240} height={100} label={code} />
      <AppText aria-hidden style={[styles.subtitle, { fontFamily: R.Fonts.bold }]} text={code} />
    </>
  );
}

/** In editions whose tills read the coupon: its barcode. */
export function CodeTicketBody({ item: { coupon } }: { item: CouponInfo }) {
  const bold = { color: R.Colors.dark, fontFamily: R.Fonts.bold };
  return (
    <View style={styles.content}>
      <AppText style={[styles.title, bold]} text={coupon.title} />
      {coupon.subtitle ? <AppText style={[styles.subtitle, bold]} text={coupon.subtitle} /> : null}
      <View style={[styles.rule, { backgroundColor: R.Colors.dark }]} />
      {coupon.humanCode ? <CouponBarcode code={coupon.humanCode} /> : null}
      <AppText
        style={[styles.subtitle, bold, { color: R.Colors.humanCouponRedeemPopupDesc }]}
        text={R.I18n.t('warning_when_redeem')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 12, padding: 16, paddingTop: 48 },
  title: { fontSize: 24, textAlign: 'center' },
  subtitle: { fontSize: 16, textAlign: 'center' },
  rule: { alignSelf: 'stretch', height: StyleSheet.hairlineWidth },
});
