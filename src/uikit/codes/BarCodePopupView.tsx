/*
 * Shows a barcode turned by 90 degrees over the whole screen, with its digits and a disc to close
 * it. `BarCodePopupView` decides when to show and close, and `LargeBarcode` measures the window
 * and draws. Whether the popup is visible stays with the caller.
 */
import { useEffect } from 'react';
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useIsShown } from '#/core/hooks/useIsShown';
import { spelled } from '#/core/utils/text';
import { Barcode } from '#/platform/codes';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { CloseDisc } from '#/uikit/buttons/CloseDisc';
import { useInsets } from '#/uikit/page/useInsets';
import { Layer } from '#/uikit/popups/Layer';
import { AppText } from '#/uikit/text/AppText';

import { AdjustBrightnessView } from './AdjustBrightnessView';

interface BarCodePopupViewProps {
  visible: boolean;
  barcode: string;
  /** Sets the screen to full brightness meanwhile. */
  isAdjustBrightness?: boolean;
  /**
   * Called by the disc, by a close request of the layer and when the screen is no longer shown.
   * The popup does not hide itself, so the caller has to set `visible` to false.
   */
  onClose: () => void;
}

/** Space between the barcode's ends and the edges of the screen. */
const MARGIN = 24;

/** A barcode as long as the screen, for the till's scanner. */
export function BarCodePopupView({ visible, barcode, isAdjustBrightness = false, onClose }: BarCodePopupViewProps) {
  const isShown = useIsShown();
  // Keeps `onClose` out of the effect's dependencies. Otherwise a caller that passes a new
  // function on each render would be called again each time.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (visible && !isShown) close();
  }, [visible, isShown]);
  return (
    <Layer holdsPopups visible={visible} label={R.I18n.t('title_barcode_view')} onRequestClose={onClose}>
      <LargeBarcode barcode={barcode} isBright={isAdjustBrightness} onClose={onClose} />
    </Layer>
  );
}

function LargeBarcode({ barcode, isBright, onClose }: { barcode: string; isBright: boolean; onClose: () => void }) {
  const { width, height } = useWindowDimensions();
  const { top, bottom } = useInsets();
  // The code runs along the height of the screen: with a height of 800 and insets of 40 and 20,
  // 800 - 60 - 48 leaves 692.
  const length = height - top - bottom - 2 * MARGIN;
  // Changing `isBright` while the popup is open changes the component type, so React mounts the
  // barcode anew.
  const Ground = isBright ? AdjustBrightnessView : View;
  return (
    <View style={[styles.screen, { paddingBottom: bottom, paddingTop: top }]}>
      <StatusBar barStyle="dark-content" />
      <Ground style={[styles.turned, { width: length }]}>
        <Barcode value={barcode} width={length} height={Math.min(width * 0.4, 160)} label={spelled(barcode)} />
        <AppText aria-hidden style={[styles.text, { color: R.Colors.dark, fontFamily: R.Fonts.bold }]} text={barcode} />
      </Ground>
      <CloseDisc testID={R.IDs.closeButton} onPress={onClose} style={[styles.close, { top: top + 16 }]} />
    </View>
  );
}

/**
 * The rotation changes only the drawing, while the layout still sees a box as wide as `length`.
 * Centring it on both axes keeps the turned barcode in the middle of the space between the insets.
 */
const styles = StyleSheet.create({
  screen: { alignItems: 'center', backgroundColor: 'white', flex: 1, justifyContent: 'center', overflow: 'hidden' },
  turned: { alignItems: 'center', flexShrink: 0, transform: [{ rotate: '90deg' }] },
  text: { fontSize: 16, marginHorizontal: 8, marginTop: 18, textAlign: 'center' },
  close: { position: 'absolute', right: 16 },
});
