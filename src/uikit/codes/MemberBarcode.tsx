import { StyleSheet } from 'react-native';

import { spelled } from '#/core/utils/text';
import { Barcode } from '#/platform/codes';
import { AppText } from '#/uikit/text/AppText';

import { AdjustBrightnessView } from './AdjustBrightnessView';

const SIZE = { width: 200, height: 64 };

/** The card number as a barcode for the till's scanner, and as a text for the clerk. */
export function MemberBarcode({ cardNumber }: { cardNumber: string }) {
  return (
    <AdjustBrightnessView style={styles.box}>
      <Barcode value={cardNumber} {...SIZE} label={spelled(cardNumber)} />
      <AppText aria-hidden style={styles.caption} text={cardNumber} />
    </AdjustBrightnessView>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center' },
  caption: { fontSize: 14, letterSpacing: 1 },
});
