import { useSyncExternalStore } from 'react';

import { createListeners } from '#/core/events/listeners';
import { addFont } from '#/platform/fonts';
import { type FontDescription } from '#/platform/fonts.types';
import { fontFiles } from '#/resource/fontFiles';

let awaited = 0;
const listeners = createListeners();

/** Makes a font available. One that fails to load is reported and holds nothing up: its text shows in another face. */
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

/** The faces that the roles of `Fonts` name. Called once, before the first screen. */
export const loadTextFonts = () => {
  for (const [family, file] of Object.entries(fontFiles)) {
    loadFont({ family, file, late: family.startsWith('NotoSansJP') });
  }
};

/**
 * Whether text may be drawn. A phone does not redraw text when its font arrives, so the root shows nothing before; a
 * browser does, and is ready at once.
 */
export const useFontsReady = () => useSyncExternalStore(listeners.add, () => awaited === 0);
