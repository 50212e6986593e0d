/*
 * Reads the codes in a video's current frame with a detector that runs on WebAssembly. The
 * location of its binary is set on import, before a detector can ask for it.
 */
import { BarcodeDetector, type BarcodeFormat, setZXingModuleOverrides } from 'barcode-detector/ponyfill';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm';

import type { CodeKind } from './camera.types';

// By default, the reader fetches this file from a CDN.
setZXingModuleOverrides({
  locateFile: (name: string, folder: string) => (name.endsWith('.wasm') ? wasm : folder + name),
});

const formats: { [Kind in CodeKind]: BarcodeFormat } = { qr: 'qr_code', ean13: 'ean_13' };
const detectors = new Map<string, BarcodeDetector>();

export async function readCodes(
  picture: HTMLVideoElement,
  kinds: CodeKind[],
): Promise<{ text: string; kind: CodeKind }[]> {
  const key = kinds.join();
  // One detector is kept for each list of kinds, so the camera's repeated readings do not build
  // new ones. The order counts: `qr,ean13` and `ean13,qr` have separate entries.
  const detector = detectors.get(key) ?? new BarcodeDetector({ formats: kinds.map((kind) => formats[kind]) });
  detectors.set(key, detector);
  const found = await detector.detect(picture);
  return found.map(({ rawValue, format }) => ({ text: rawValue, kind: format === 'qr_code' ? 'qr' : 'ean13' }));
}
