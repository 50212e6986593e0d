/*
 * Draws a QR code inside the brightness wrapper, or a picture of the same size while there is no
 * value, with the caller's own content below either of them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { QrCode } from '#/platform/codes';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import { AdjustBrightnessView } from './AdjustBrightnessView';

export interface CodeSquareProps {
  /**
   * An empty string counts as no code, like undefined.
   */
  value?: string;
  size: number;
  /** Drawn directly under the code. */
  renderContentQR?: () => ReactNode;
}

/** A QR code, or a faint placeholder until there is a code. */
export function CodeSquare({ value, size, renderContentQR }: CodeSquareProps) {
  // The wrapper is mounted only together with a code, so the placeholder leaves the brightness
  // alone.
  return (
    <View style={styles.block}>
      {value ? (
        <AdjustBrightnessView>
          <QrCode value={value} size={size} label={R.I18n.t('qr_creator_title')} />
        </AdjustBrightnessView>
      ) : (
        <Picture source={R.Images.img_qr_default} style={[styles.missing, { height: size, width: size }]} />
      )}
      {renderContentQR?.()}
    </View>
  );
}

const styles = StyleSheet.create({ block: { alignItems: 'center' }, missing: { opacity: 0.1 } });
