/*
 * Draws a code as a barcode that can be pressed, with the code as text beneath it, and holds the
 * popup that the press opens. Two pieces of state drive it: the code that could not be drawn, and
 * whether the popup is open. When drawing fails, the barcode and its press area go away and the
 * text stays.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { spelled } from '#/core/utils/text';
import { Barcode } from '#/platform/codes';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { AdjustBrightnessView } from './AdjustBrightnessView';
import { BarCodePopupView } from './BarCodePopupView';

interface BarCodeViewProps {
  code?: string;
  barcodeHeight?: number;
  /** If false, the screen is already bright for the small barcode. */
  useAdjustBrightnessOnPopup?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** A barcode with its text. A press shows it as large as the screen. */
export function BarCodeView(props: BarCodeViewProps) {
  const { code = '', barcodeHeight = 80, useAdjustBrightnessOnPopup = true, style, titleStyle } = props;
  // Keeps the failed code itself instead of a flag, so a new `code` is tried without a reset:
  // after '会員123' has failed, '2900123456789' differs from it and is drawn.
  const [unfit, setUnfit] = useState<string>();
  const [isOpen, setOpen] = useState(false);
  // Comes after the hooks, because React needs the same hooks in each render, with or without a
  // code.
  if (!code) return null;
  // Just one place handles the brightness: the popup if the prop is true, this wrapper if it is
  // false.
  const Ground = useAdjustBrightnessOnPopup ? View : AdjustBrightnessView;
  return (
    <View style={[styles.view, style]}>
      {unfit !== code && (
        <PressArea label={`${R.I18n.t('title_barcode_view')} ${spelled(code)}`} onPress={() => setOpen(true)}>
          <Ground>
            <Barcode
              value={code}
              width={Math.min(R.Dimens.MAX_WIDTH - 64, 320)}
              height={barcodeHeight}
              label={spelled(code)}
              onError={() => setUnfit(code)}
            />
          </Ground>
        </PressArea>
      )}
      <AppText aria-label={spelled(code)} style={[styles.text, { color: R.Colors.dark }, titleStyle]} text={code} />
      <BarCodePopupView
        visible={isOpen}
        barcode={code}
        isAdjustBrightness={useAdjustBrightnessOnPopup}
        onClose={() => setOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  view: { alignItems: 'center' },
  text: { fontSize: 12, textAlign: 'center' },
});
