/*
 * Stacks the title, an optional subtitle, a thin line, the barcode of humanCode and a closing
 * text. RedeemTicket uses it as the ticket's body in place of the picture and the guide, so a
 * notice has to appear here too, where it replaces the usual warning.
 */
import { StyleSheet, View } from 'react-native';

import type { CouponInfo } from '#/database/records/coupon';
import { repeatsLabel } from '#/platform/dialog';
import { R } from '#/resource/registry';
import { BarCodeView } from '#/uikit/codes/BarCodeView';
import { AppText } from '#/uikit/text/AppText';

/** The coupon's barcode, for editions whose tills read it. */
export function CodeTicketBody({ item: { coupon }, notice }: { item: CouponInfo; notice?: string }) {
  // Shared by all the texts. The last one puts its own colour after it, and the later entry wins.
  const bold = { color: R.Colors.dark, fontFamily: R.Fonts.bold };
  return (
    <View style={styles.content}>
      <AppText {...repeatsLabel} style={[styles.title, bold]} text={coupon.title} />
      {coupon.subtitle ? <AppText style={[styles.subtitle, bold]} text={coupon.subtitle} /> : null}
      <View style={[styles.rule, { backgroundColor: R.Colors.dark }]} />
      <BarCodeView
        code={coupon.humanCode}
        barcodeHeight={100}
        useAdjustBrightnessOnPopup={false}
        titleStyle={[styles.subtitle, bold]}
      />
      <AppText
        style={[styles.subtitle, bold, { color: R.Colors.humanCouponRedeemPopupDesc }]}
        text={notice ?? R.I18n.t('warning_when_redeem')}
      />
    </View>
  );
}

/**
 * The upper padding keeps the title below the close button, which RedeemTicket lays over the top
 * right corner.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 12, padding: 16, paddingTop: 48 },
  title: { fontSize: 24, textAlign: 'center' },
  subtitle: { fontSize: 16, textAlign: 'center' },
  rule: { alignSelf: 'stretch', height: StyleSheet.hairlineWidth },
});
