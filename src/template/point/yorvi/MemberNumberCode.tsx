/*
 * Stacks the caption and a barcode of the fixed height `CODE_SIZE`, centred. The title's top
 * margin is a quarter of the spacing, so 4 where the spacing is 16.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { BarCodeView } from '#/uikit/codes/BarCodeView';

import { captionSpace, CodeCaption } from './CodeCaption';
import { CODE_SIZE, spacing } from './measures';

/** The member's number as a barcode. */
export function MemberNumberCode({ number }: { number: string }) {
  return (
    <View style={styles.code}>
      <CodeCaption style={captionSpace()} />
      <BarCodeView
        code={number}
        barcodeHeight={CODE_SIZE}
        titleStyle={{ fontFamily: R.Fonts.bold, marginTop: spacing() / 4 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ code: { alignItems: 'center' } });
