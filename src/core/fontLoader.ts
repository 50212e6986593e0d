import { useSyncExternalStore } from 'react';

import { createListeners } from '#/core/events/listeners';
import { addFont } from '#/platform/fonts';
import { type FontDescription } from '#/platform/fonts.types';
import { fontFiles } from '#/resource/fontFiles';

let awaited = 0;
const listeners = createListeners();

/** Makes a font available. If it fails to load, this is logged and its text appears in another font. */
export const loadFont = (font: FontDescription) => {
  const loading = addFont(font);
  if (!loading) return;
  awaited++;
  loading
    .catch((error: unknown) => console.warn(`The font ${font.family} did not load`, error))
    .finally(() => {
      awaited--;
      listeners.tell();
    });
};

/** Loads all fonts that `Fonts` uses. Called once, before the first screen. */
export const loadTextFonts = () => {
  for (const [family, file] of Object.entries(fontFiles)) {
    loadFont({ family, file, late: family.startsWith('NotoSansJP') });
  }
};

/**
 * Whether text can be drawn. A phone does not redraw text when its font arrives, so the root shows nothing until
 * then. A browser redraws it, and is ready at once.
 */
export const useFontsReady = () => useSyncExternalStore(listeners.add, () => awaited === 0);
