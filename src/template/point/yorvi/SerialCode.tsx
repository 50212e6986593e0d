/*
 * Chooses between two views by checking the serial: a valid one is drawn as a code, any other
 * leads to the input form.
 */
import { StyleSheet } from 'react-native';

import { validateAlphanumericInput } from '#/core/utils/checks';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { CardSerialInput } from './CardSerialInput';
import { captionSpace } from './CodeCaption';
import { CODE_SIZE, spacing } from './measures';
import { QRPointView } from './QRPointView';

/** The code of the member's printed card, or the form that asks for its number. */
export function SerialCode({ serial = '' }: { serial?: string }) {
  // A faulty serial goes into the form as its default, so the member can correct it instead of
  // starting over.
  if (!validateAlphanumericInput(serial)) {
    // The form is 216 high: 128 for the code's size plus 88.
    const space = { gap: spacing() / 2, marginBottom: spacing() };
    return <CardSerialInput defaultValue={serial} size={CODE_SIZE + 88} style={space} />;
  }
  // Passed as a function, which `QRPointView` hands on to the code square.
  const number = () => (
    <AppText
      numberOfLines={1}
      style={[styles.number, { fontFamily: R.Fonts.bold }]}
      text={R.I18n.t('card_serial_guide') + serial}
    />
  );
  return (
    <QRPointView
      size={CODE_SIZE}
      titleViewStyle={captionSpace()}
      optionQR={{ defaultValue: serial, renderContentQR: number }}
    />
  );
}

const styles = StyleSheet.create({ number: { fontSize: 12, marginHorizontal: 8, textAlign: 'center' } });
