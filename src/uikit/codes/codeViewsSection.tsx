/*
 * Gallery samples of a barcode that opens larger, a text that fails as a barcode, and the notice
 * for a refused camera.
 */
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { BarCodeView } from './BarCodeView';
import { CameraNotAuthorizedView } from './CameraNotAuthorizedView';

const number = '2900123456789';

export const codeViewsSection: GallerySection = {
  name: 'CodeViews',
  // The second sample shows the fallback: '会員123' stays as plain text, with nothing to press.
  Section: () => (
    <>
      <State name="barcode, larger by a touch" wide>
        <BarCodeView code={number} />
      </State>
      <State name="what no barcode can hold" wide>
        <BarCodeView code="会員123" />
      </State>
      <State name="camera refused" wide>
        <CameraNotAuthorizedView />
      </State>
    </>
  ),
};
