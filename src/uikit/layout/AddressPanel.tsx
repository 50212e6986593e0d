/*
 * Draws an address as text lines in a panel: postal code and address, then the name, then the
 * telephone number if there is one.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import type { OrderAddress } from '#/core/api/types/shopping';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { Panel } from './Panel';

/** The address of an order's receiver or sender. */
export function AddressPanel({ address, style }: { address: OrderAddress; style?: StyleProp<ViewStyle> }) {
  // The defaults keep the word "undefined" out of the joined text. `phone1` needs none, as a
  // missing and an empty number both drop the line.
  const { zipCode = '', addressLine1 = '', addressLine2 = '', givenName, phone1 } = address;
  const line = [styles.line, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }];
  return (
    <Panel style={[styles.panel, style]}>
      <AppText style={line} text={`〒 ${zipCode}\n${addressLine1}${addressLine2}`} />
      <AppText style={line} text={givenName} />
      {phone1 ? <AppText style={line} text={phone1} /> : null}
    </Panel>
  );
}

/**
 * The caller's `style` comes after `panel` and can override these spacings.
 */
const styles = StyleSheet.create({
  panel: { marginTop: 8, paddingHorizontal: 16, paddingVertical: 8 },
  line: { fontSize: 16, lineHeight: 24 },
});
