/*
 * Provides the labelled panels with which the order pages show what was chosen and what it costs.
 * The price comes from the coupon in the shared flow, so it needs the flow's context around it.
 */
import { StyleSheet, View } from 'react-native';

import { priceInPoints } from '#/action/coupons/pointCoupons';
import { R } from '#/resource/registry';
import { Panel } from '#/uikit/layout/Panel';
import { AppText } from '#/uikit/text/AppText';

import { useOrderFlow } from './orderFlow';
import { StepLabel } from './OrderStep';

/** A choice of the member with its label. */
export function OrderPanel({ label, text }: { label: string; text?: string }) {
  return (
    <View>
      <StepLabel text={label} />
      <Panel style={[styles.panel, { borderColor: R.Colors.freeShoppingOrderPanelBorder }]}>
        <AppText style={[styles.text, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }]} text={text} />
      </Panel>
    </View>
  );
}

/** What the goods cost, if members pay for them with points. */
export function PricePanel() {
  const price = priceInPoints(useOrderFlow().coupon);
  // The comparison yields false for a price of 0, and React draws nothing for false. A bare 0
  // would be drawn as a number.
  return price > 0 && <OrderPanel label={R.I18n.t('exchange_point_title')} text={String(price)} />;
}

const styles = StyleSheet.create({
  panel: { marginTop: 8, padding: 16 },
  text: { fontSize: 16, textAlign: 'center' },
});
