import { StyleSheet, View } from 'react-native';

import { Barcode } from '#/platform/codes';
import { AppText } from '#/uikit/text/AppText';

const SIZE = { width: 200, height: 64 };

/** The card number as a barcode for the till's scanner, and as a text for the clerk. */
export function MemberBarcode({ cardNumber }: { cardNumber: string }) {
  return (
    <View style={styles.box}>
      <Barcode value={cardNumber} {...SIZE} label={cardNumber} />
      <AppText aria-hidden style={styles.caption} text={cardNumber} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center' },
  caption: { fontSize: 14, letterSpacing: 1 },
});
