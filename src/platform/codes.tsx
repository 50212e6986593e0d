import Code128 from 'jsbarcode/bin/barcodes/CODE128/CODE128_AUTO';
import { create } from 'qrcode/lib/core/qrcode';
import { useEffect, useMemo } from 'react';
import { PixelRatio, type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import type { BarcodeProps, QrCodeProps } from './codes.types';

/** Empty modules that a reader needs around a code. */
const QR_MARGIN = 4;
const BARCODE_MARGIN = 10;

/**
 * A module's side in whole device pixels, so that the edges are sharp. If a module is smaller than a pixel, its
 * exact size is used.
 */
function moduleSide(space: number, modules: number): number {
  const ratio = PixelRatio.get();
  return Math.floor((space / modules) * ratio) / ratio || space / modules;
}

/** An SVG path in which each run of dark modules in a row is one rectangle. */
export function darkRuns(modules: number, isDark: (column: number) => boolean, top: number, height: number): string {
  let path = '';
  for (let column = 0; column < modules; column++) {
    if (!isDark(column)) continue;
    const start = column;
    while (column < modules && isDark(column)) column++;
    path += `M${start} ${top}h${column - start}v${height}h${start - column}z`;
  }
  return path;
}

interface DrawingProps {
  path: string;
  modules: { width: number; height: number };
  /** Size of the drawn code inside the box. */
  drawn: { width: number; height: number };
  box: { width: number; height: number };
  color: string;
  backgroundColor: string;
  label?: string;
  style?: StyleProp<ViewStyle>;
}

function Drawing({ path, modules, drawn, box, color, backgroundColor, label, style }: DrawingProps) {
  const toPixel = (length: number) => PixelRatio.roundToNearestPixel(length);
  return (
    <View
      accessible={label !== undefined}
      accessibilityRole="image"
      accessibilityLabel={label}
      style={[{ ...box, backgroundColor }, style]}
    >
      <Svg
        {...drawn}
        viewBox={`0 0 ${modules.width} ${modules.height}`}
        preserveAspectRatio="none"
        style={{
          position: 'absolute',
          left: toPixel((box.width - drawn.width) / 2),
          top: toPixel((box.height - drawn.height) / 2),
        }}
      >
        <Path d={path} fill={color} />
      </Svg>
    </View>
  );
}

/** Undefined for an empty text, and for a text that is too long for any QR code. */
function encodeQr(value: string, errorCorrectionLevel: 'L' | 'M' | 'Q' | 'H') {
  try {
    return create(value, { errorCorrectionLevel }).modules;
  } catch {
    return undefined;
  }
}

export function QrCode(props: QrCodeProps) {
  const { value, size, color = '#000', backgroundColor = '#fff', errorCorrection = 'M', label, style } = props;
  const { side, path } = useMemo(() => {
    const modules = encodeQr(value, errorCorrection);
    if (!modules) return { side: 1, path: '' };
    const rows = Array.from({ length: modules.size }, (_, row) =>
      darkRuns(modules.size, (column) => modules.get(row, column) !== 0, row, 1),
    );
    return { side: modules.size, path: rows.join('') };
  }, [value, errorCorrection]);
  const drawn = side * moduleSide(size, side + 2 * QR_MARGIN);
  return (
    <Drawing
      path={path}
      modules={{ width: side, height: side }}
      drawn={{ width: drawn, height: drawn }}
      box={{ width: size, height: size }}
      {...{ color, backgroundColor, label, style }}
    />
  );
}

function encodeCode128(value: string): string | Error {
  try {
    const code = new Code128(value, {});
    return code.valid() ? code.encode().data : new Error('CODE128 cannot hold this text.');
  } catch (error) {
    return error instanceof Error ? error : new Error(String(error));
  }
}

export function Barcode(props: BarcodeProps) {
  const { value, width, height, color = '#000', backgroundColor = '#fff', onError, label, style } = props;
  const code = useMemo(() => encodeCode128(value), [value]);
  useEffect(() => {
    if (code instanceof Error) onError?.(code);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- reported once per text, even if the callback changes
  }, [code]);
  if (code instanceof Error) return null;
  const drawn = code.length * moduleSide(width, code.length + 2 * BARCODE_MARGIN);
  return (
    <Drawing
      path={darkRuns(code.length, (column) => code[column] === '1', 0, 1)}
      modules={{ width: code.length, height: 1 }}
      drawn={{ width: drawn, height }}
      box={{ width, height }}
      {...{ color, backgroundColor, label, style }}
    />
  );
}
